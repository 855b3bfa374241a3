using Tidehold.Engine.Widgets;

namespace Tidehold.Game.Ui.Match;

/// <summary>A round button of the fight: its picture, its cooldown, and the stick that shows while it is held to aim.</summary>
public class ActionButton : View
{
    public const float PressedScale = 0.9f;

    static readonly Color Dimmed = new(0.25f, 0.25f, 0.25f), Cancelled = new(1, 0.45f, 0.4f);

    readonly Image picture = null!, regained = null!, padlock = null!, ring = null!, btn = null!, thumb = null!, ready = null!, cover = null!;
    readonly Text cooldownTickUI = null!;
    int wholeCooldown;

    public Button button { get; private set; } = null!;

    /// <summary>Ticks left until it can be used again.</summary>
    public int cooldownTick { get; private set; }

    public bool canUse { get; private set; }

    /// <summary>It is held, to aim.</summary>
    public bool onSelected { get; private set; }

    /// <summary>Lies over the button while the hero can't act, and takes its presses.</summary>
    public bool IsCovered { set => cover.IsShown = value; }

    /// <summary>The stick's knob.</summary>
    public Image Thumb => thumb;

    public string? Picture { set => picture.Picture = regained.Picture = value; }

    /// <summary>Marks a skill that isn't learnt yet.</summary>
    protected bool IsLocked { set => padlock.IsShown = value; }

    public Color Ring { set => ring.Color = value; }

    /// <summary>What the player is told who lets go of it too early.</summary>
    public string? CooldownRefusal => cooldownTick > 0 ? Refusals.CoolingDown : null;

    public void SetCooldown(int ticks)
    {
        // The server may correct a cooldown that runs; the picture fills on from where it is.
        if (ticks > cooldownTick) wholeCooldown = ticks;
        cooldownTick = ticks;
    }

    public void TickCooldown()
    {
        if (cooldownTick <= 0) return;
        cooldownTick--;
        if (cooldownTick == 0 && IsShown) UiSound.Play(ConstantParameter.SFX_Skill_Ready);
    }

    /// <summary>Shows whether the button can be used now, and how long until then.</summary>
    public void Paint(bool usable, bool showsCooldown = true)
    {
        ready.IsShown = false;
        canUse = usable;
        picture.Color = usable ? Color.White : Dimmed;
        cooldownTickUI.IsShown = !usable && showsCooldown && cooldownTick > 0;
        if (cooldownTickUI.IsShown) cooldownTickUI.Value = TickTexts.Of(cooldownTick);
        regained.FillAmount = cooldownTickUI.IsShown ? 1 - (float)cooldownTick / wholeCooldown : 0;
        ShowStick(usable && onSelected);
    }

    /// <summary>Lights up once, as a sign that something happened to it.</summary>
    public void Flash() => ready.IsShown = true;

    public void Press()
    {
        onSelected = true;
        button.Scale = new(PressedScale);
        ShowStick(canUse);
    }

    public void Release()
    {
        onSelected = false;
        button.Scale = new(1);
        ShowStick(isShown: false);
    }

    /// <summary>The stick turns red while letting go would cast nothing.</summary>
    public void ShowCancel(bool isCancelled) => btn.Color = thumb.Color = isCancelled ? Cancelled : Color.White;

    void ShowStick(bool isShown) => btn.Opacity = isShown ? 1 : 0;
}
