/*
 * Keeps tick counters for the cast and the block, and turns them and the buttons' cooldowns into
 * what the buttons show. The setters store what they are told or hand it to a button;
 * OnUpdateCooldown, run once a tick from Tick, counts down between the server's messages and
 * repaints, but only while there is a hero. TickBlock has to come before the attack and mini-boss
 * buttons, which read the counter it lowers.
 */
using Tidehold.Engine.Widgets;
using static Tidehold.Game.Simulation.BaseSkill;

namespace Tidehold.Game.Ui.Match;

/// <summary>Which buttons can be used: cooldowns, casting and blocks run down here from what the server last told.</summary>
public sealed partial class BtnControllerInGame
{
    readonly Widget castingZone = null!;
    readonly Text castingText = null!;
    readonly Image castingBar = null!;

    /// <summary>
    /// Full length of the running cast and the divisor for its bar. It is set together with
    /// castingTick, so it is above zero whenever castingTick is.
    /// </summary>
    int castingDuration;
    string shownCasting = "";

    /// <summary>Ticks left of the hero's casting.</summary>
    public int castingTick { get; private set; }

    bool isBlockByCasting, isCanUseSelectedSpell;

    /// <summary>Ticks for which the hero can use nothing.</summary>
    public int blockSkillDurationTick;

    /// <summary>The hero may call the mini-boss.</summary>
    public bool canUseMiniBoss;

    public void OnSetSkillCooldown(SkillType skillType, int skillLevel, int skillCooldownTick)
    {
        if (Button(skillType) is not { } button) return;
        button.SetLevel(skillLevel);
        button.SetCooldown(skillCooldownTick);
    }

    public void OnSetSkillStateCooldown(int skill1CooldownTick, int skill2CooldownTick)
    {
        skill1.SetState(skill1CooldownTick);
        skill2.SetState(skill2CooldownTick);
    }

    public void OnSetCastingDuration(int castingDuration) => castingTick = this.castingDuration = castingDuration;

    /// <summary>-1 leaves a cooldown as it is.</summary>
    public void OnSetSpellCooldown(int spellHealCooldownTick, int spellSelectedCooldownTick)
    {
        if (spellHealCooldownTick != -1) spellHeal.SetCooldown(spellHealCooldownTick);
        if (spellSelectedCooldownTick != -1) spellSelected.SetCooldown(spellSelectedCooldownTick);
    }

    /// <inheritdoc cref="OnSetSpellCooldown"/>
    public void OnSetItemCooldown(int itemCooldownTick)
    {
        if (itemCooldownTick != -1) item.SetCooldown(itemCooldownTick);
    }

    /// <summary>Covers the buttons while the hero can't act, or only its skills while it casts.</summary>
    public void SetBlockingUI(int blockDuration, bool isBlockByCasting, bool isCanUseSelectedSpell)
    {
        blockSkillDurationTick = blockDuration;
        (this.isBlockByCasting, this.isCanUseSelectedSpell) = (isBlockByCasting, isCanUseSelectedSpell);
    }

    /// <summary>The server's permission for a skill, 1 to 3.</summary>
    public void OnSetCanTruelyUseSkill(int skillIndex, bool canUseSkill)
    {
        // The index is one-based here and zero-based in the array, so 3 goes to skills[2]; any
        // other index is ignored.
        if (skillIndex is >= 1 and <= 3) skills[skillIndex - 1].canTruelyUse = canUseSkill;
    }

    internal SkillButton? Button(SkillType type) => type switch
    {
        SkillType.Skill1 => skill1,
        SkillType.Skill2 => skill2,
        SkillType.SkillUltimate => skillUltimate,
        _ => null,
    };

    void OnUpdateCooldown()
    {
        if (hero is not { } unit) return;
        foreach (var skill in skills)
        {
            skill.TickCooldown();
            skill.Step(unit);
        }
        item.TickCooldown();
        item.Paint(haveUseItem && item.cooldownTick < 1 && !unit.IsDead);
        foreach (var skill in skills) skill.TickState();
        TickCasting();
        spellHeal.TickCooldown();
        spellSelected.TickCooldown();
        spellHeal.Paint(spellHeal.cooldownTick < 1 && !unit.IsDead);
        spellSelected.Paint(spellSelected.cooldownTick < 1 && !unit.IsDead);
        spellWarp.Paint(!unit.IsDead);
        TickRespawn();
        TickAlertLock();
        PlaceCards();
        TickBlock();
        // Comes after TickBlock, so a block in its last tick has already dropped to 0 here and no
        // longer disables the attacks.
        attackHero.IsDisabled = attackMinion.IsDisabled = attackTower.IsDisabled = unit.Health <= 0 || blockSkillDurationTick > 0;
        miniBoss.IsShown = canUseMiniBoss;
        miniBoss.Paint(canUseMiniBoss && blockSkillDurationTick < 1);
        TickTooltips();
        ShowCancelZone();
    }

    /// <summary>
    /// With a duration of 90, the first tick draws 89/90 and the last one 0; the tick after that
    /// hides the zone. The early return keeps a zero duration from being divided by.
    /// </summary>
    void TickCasting()
    {
        castingZone.IsShown = castingTick > 0;
        if (castingTick <= 0) return;
        castingTick--;
        castingBar.FillAmount = (float)castingTick / castingDuration;
        var seconds = TickTexts.Of(castingTick);
        if (seconds != shownCasting) castingText.Value = $"Casting {seconds}s";
        shownCasting = seconds;
    }

    void TickBlock()
    {
        // Read before the decrement, so a block of 3 covers the buttons for three ticks. The loop
        // also runs without a block, because that is what lifts the covers.
        var isBlocked = blockSkillDurationTick >= 1;
        if (isBlocked) blockSkillDurationTick--;
        foreach (var button in held) button.IsCovered = isBlocked && IsBlockable(button);
    }

    /// <summary>
    /// A block by casting covers skill buttons alone and doesn't look at the permission for the
    /// selected spell. Any other block covers all that is in held, sparing the selected spell if it
    /// is permitted.
    /// </summary>
    bool IsBlockable(ActionButton button)
    {
        if (isBlockByCasting) return button is SkillButton;
        return button != spellSelected || !isCanUseSelectedSpell;
    }
}
