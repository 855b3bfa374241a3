/*
 * Turns the down and up events of the fight's buttons into the actions of the table. Skills,
 * spells, the item and miniBoss go through Press and Release: the action is invoked on release, if
 * the button can be used and the aim was not called off. Attack buttons go through PressAttack and
 * ReleaseAttack, which have an action for each end. The held buttons share one cancel flag,
 * onCancelSkill. SetUpButtons has to run first, as it fills the arrays that the checks and loops
 * go over.
 */
using Tidehold.Engine.Widgets;

namespace Tidehold.Game.Ui.Match;

/// <summary>What happens when a button of the fight is pressed and let go.</summary>
public sealed partial class BtnControllerInGame
{
    const int TicksToTooltip = 9;

    readonly SkillButton skill1 = null!, skill2 = null!, skillUltimate = null!;
    readonly ActionButton spellHeal = null!, spellSelected = null!, spellWarp = null!, item = null!, miniBoss = null!;
    readonly AttackButton attackHero = null!, attackMinion = null!, attackTower = null!;
    readonly Image cancelSkillBtn = null!, cancelSkillSelected = null!;

    AimStick[] sticks = [];

    /// <summary>All that can be held.</summary>
    ActionButton[] held = [];
    SkillButton[] skills = [];
    SkillTooltip[] tooltips = [];

    /// <summary>Ticks since the last press in which a held skill was not aimed.</summary>
    int skillHoldTimerTick;

    // The hero's controller reads these each frame.
    public bool canUseSkill1 => skill1.canUse;
    public bool canUseSkill2 => skill2.canUse;
    public bool canUseUltimate => skillUltimate.canUse;
    public bool canUseSpellSelected => spellSelected.canUse;
    public bool canUseItem => item.canUse;

    public bool onSelectedSkill1 => skill1.onSelected;
    public bool onSelectedSkill2 => skill2.onSelected;
    public bool onSelectedSkillUltimate => skillUltimate.onSelected;
    public bool onSelectedSpellSeleted => spellSelected.onSelected;
    public bool onSelectedItem => item.onSelected;
    public bool onSelectedMiniboss => miniBoss.onSelected;

    /// <summary>Letting go now casts nothing.</summary>
    public bool onCancelSkill { get; private set; }

    public void OnSkill1BtnDown() => Press(skill1);
    public void OnSkill2BtnDown() => Press(skill2);
    public void OnUltimateBtnDown() => Press(skillUltimate);
    public void OnSpellHealBtnDown() => Press(spellHeal);
    public void OnSpellSelectedBtnDown() => Press(spellSelected);
    public void OnSpellWarpBtnDown() => Press(spellWarp);
    public void OnMiniBossBtnDown() => Press(miniBoss);
    public void OnItemBtnDown() => Press(item);

    /// <summary>
    /// The refusal is worked out before Release runs, and shows only if the button can't be used
    /// then.
    /// </summary>
    public void OnSkill1BtnUp() => Release(skill1, skill1BtnAction, skill1.Refusal(hero));
    public void OnSkill2BtnUp() => Release(skill2, skill2BtnAction, skill2.Refusal(hero));
    public void OnUltimateBtnUp() => Release(skillUltimate, skillUltimateBtnAction, skillUltimate.Refusal(hero));
    public void OnSpellHealBtnUp() => Release(spellHeal, spellHealBtnAction, spellHeal.CooldownRefusal);
    /// <summary>
    /// Passes no refusal, so letting go while it can't be used says nothing.
    /// </summary>
    public void OnSpellSelectedBtnUp() => Release(spellSelected, spellSelectedBtnAction);
    public void OnSpellWarpBtnUp() => Release(spellWarp, spellWarpBtnAction);
    public void OnMiniBossBtnBtnUp() => Release(miniBoss, miniBossBtnAction);
    public void OnItemBtnUp() => Release(item, itemBtnAction, item.CooldownRefusal);

    /// <summary>
    /// Ignored while nothing is held, as there is no cast to call off.
    /// </summary>
    public void OnEnterCancelSkill()
    {
        if (IsAnyHeld) SetCancel(isCancelled: true);
    }

    public void OnExitCancelSkill() => SetCancel(isCancelled: false);

    public void OnAttackHeroDown() => PressAttack(attackHero, attackHeroBtnActionDown);
    public void OnAttackMinionDown() => PressAttack(attackMinion, attackMinionBtnActionDown);
    public void OnAttackTowerDown() => PressAttack(attackTower, attackTowerBtnActionDown);
    public void OnAttackHeroUp() => ReleaseAttack(attackHero, attackHeroBtnActionUp);
    public void OnAttackMinionUp() => ReleaseAttack(attackMinion, attackMinionBtnActionUp);
    public void OnAttackTowerUp() => ReleaseAttack(attackTower, attackTowerBtnActionUp);

    bool IsAnyHeld => Array.Exists(held, static button => button.onSelected);

    /// <summary>
    /// A button left out of held would neither count for IsAnyHeld nor take part in a cancel. The
    /// tooltips stand in the order of the skills.
    /// </summary>
    void SetUpButtons()
    {
        skills = [skill1, skill2, skillUltimate];
        tooltips = [skill1SkillDes, skill2SkillDes, ultimateSkillDes];
        held = [.. skills, spellHeal, spellWarp, item, miniBoss, spellSelected];
        // Each reach is a function of the hero and not a number, so it can be read anew as the
        // hero changes.
        sticks =
        [
            new(skill1, "Skill1", static hero => hero.skill1.Reach),
            new(skill2, "Skill2", static hero => hero.skill2.Reach),
            new(skillUltimate, "Ultimate", static hero => hero.skillUltimate.Reach),
            new(spellSelected, "SpellSelected", static hero => hero.selectedSpell.Reach),
            new(item, "Item", static _ => HeroBase.ItemReach),
            new(miniBoss, "MiniBoss", static _ => HeroBase.MiniBossReach),
        ];
        attackHero.BindKey(attackHeroKeyAction);
        attackMinion.BindKey(attackMinionKeyAction);
        attackTower.BindKey(attackTowerKeyAction);
    }

    void Press(ActionButton button)
    {
        skillHoldTimerTick = 0;
        // Asked before button.Press, so IsAnyHeld tells of the other buttons. With a cancelled
        // skill1 still held, pressing a skill that can't be used keeps the cancel; pressing a
        // usable one lifts it.
        if (button.canUse || !IsAnyHeld) SetCancel(isCancelled: false);
        button.Press();
        ShowCancelZone();
    }

    void Release(ActionButton button, Callbacks action, string? refusal = null)
    {
        HideTooltips();
        skillHoldTimerTick = 0;
        // The button may have gone down in this very frame.
        Aim();
        if (button.canUse)
        {
            // Runs before button.Release, so listeners are called before the button's own state is
            // let go.
            if (!onCancelSkill) action.Invoke();
            // Lifted only by a usable button: letting go of an unusable one leaves another's
            // cancel in place.
            SetCancel(isCancelled: false);
        }
        else if (refusal != null) OnSetTextAlert(refusal);
        button.Release();
        ShowCancelZone();
    }

    void SetCancel(bool isCancelled)
    {
        onCancelSkill = isCancelled;
        cancelSkillSelected.Opacity = isCancelled ? 1 : 0;
        foreach (var button in held) button.ShowCancel(isCancelled);
    }

    /// <summary>
    /// Follows from the state of the buttons, so it has to be called after each Press or Release.
    /// The zone only turns transparent, so it must also stop being a pointer target.
    /// </summary>
    void ShowCancelZone()
    {
        var isShown = Array.Exists(held, static button => button.onSelected && button.canUse);
        cancelSkillBtn.Opacity = isShown ? 1 : 0;
        cancelSkillBtn.IsPointerTarget = isShown;
    }

    /// <summary>
    /// A missing hero counts like a dead one, as the pattern fails on null too.
    /// </summary>
    void PressAttack(AttackButton button, Callbacks down)
    {
        if (hero is not { IsDead: false } || blockSkillDurationTick >= 1) return;
        down.Invoke();
        button.IsPressed = true;
    }

    /// <summary>
    /// Checks nothing, so an attack begun before the hero died or was blocked still gets its end.
    /// </summary>
    static void ReleaseAttack(AttackButton button, Callbacks up)
    {
        up.Invoke();
        button.IsPressed = false;
    }

    /// <summary>Reads the sticks of held buttons, and whatever calls an aim off.</summary>
    void Aim()
    {
        var input = Input.Current;
        input.Reserve(Key.Escape, IsAnyHeld);
        // A key press is seen only briefly, but the flag it sets stays until a later press, a
        // release or leaving the zone clears it.
        if (IsAnyHeld && (input.HasLostFocus || input.WasPressed(Key.Escape) || input.WasPressed(Key.RightButton))) SetCancel(isCancelled: true);
        foreach (var stick in sticks) stick.Update(hero);
    }
}
