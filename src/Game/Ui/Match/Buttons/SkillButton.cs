using System.Globalization;
using Tidehold.Engine.Widgets;
using Tidehold.Game.Catalogue;

namespace Tidehold.Game.Ui.Match;

/// <summary>The button of a skill that grows with its level and may have a second stage.</summary>
public sealed class SkillButton : ActionButton
{
    readonly Image stateBar = null!, stateBackground = null!, activeGlow = null!, activeRing = null!;

    /// <summary>One for each level; those that were reached are lit.</summary>
    readonly Widget[] lvFrame = null!;

    SkillUIAsset? skill;
    float cost;
    int state2CooldownTick, stateCooldown;

    public Button levelUpBtn { get; private set; } = null!;

    /// <summary>0 until it is learnt.</summary>
    public int level { get; private set; }

    /// <summary>False while the server forbids the skill for a reason other than mana or cooldown.</summary>
    public bool canTruelyUse { get; set; } = true;

    public void SetSkill(SkillUIAsset asset)
    {
        skill = asset;
        Ring = asset switch
        {
            { isPhysical: true } => new Color(1, 0.42f, 0.34f),
            { isMagical: true } => new Color(0.72f, 0.42f, 1),
            _ => new Color(0.36f, 0.82f, 0.42f),
        };
        ShowActive(isActive: false);
        SetLevel(level);
    }

    public void SetLevel(int value)
    {
        level = value;
        IsLocked = level < 1;
        for (var i = 0; i < lvFrame.Length; i++) lvFrame[i].IsShown = i < level;
        _ = float.TryParse(skill?.skillCost.ElementAtOrDefault(level), CultureInfo.InvariantCulture, out cost);
    }

    /// <summary>Opens the window of the second stage, in which the skill costs nothing.</summary>
    public void SetState(int ticks) => state2CooldownTick = stateCooldown = ticks;

    /// <summary>Shows the skill as switched on.</summary>
    public void ShowActive(bool isActive)
    {
        activeGlow.IsShown = activeRing.IsShown = isActive;
        Picture = isActive && skill?.skillActivePic is { } active ? active : skill?.skillPic;
    }

    /// <summary>Repaints the button; lights it up at the moment in which it can be used again.</summary>
    public void Step(HeroBase hero)
    {
        var could = canUse;
        var can = cooldownTick < 1 && level >= 1 && (hero.Mana >= cost || state2CooldownTick > 0) && !hero.IsDead && canTruelyUse;
        Paint(can, showsCooldown: level >= 1);
        if (can && !could) Flash();
    }

    public void TickState()
    {
        stateBar.IsShown = stateBackground.IsShown = state2CooldownTick > 0;
        if (state2CooldownTick > 0) stateBar.FillAmount = (float)--state2CooldownTick / stateCooldown;
    }

    /// <summary>What the player is told who lets go of it in vain.</summary>
    public string? Refusal(HeroBase? hero) => CooldownRefusal ?? (hero?.Mana < cost ? Refusals.NotEnoughMana : null);
}
