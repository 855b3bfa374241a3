using Tidehold.Engine.Widgets;

namespace Tidehold.Game.Ui.Match;

/// <summary>The face of another hero: how a teammate does and when his ultimate is ready, or how long an enemy stays dead.</summary>
public sealed class HeroMiniPortraitInfoUI : View
{
    readonly Image face = null!, ring = null!;
    readonly Image? hpBar = null, cooldownGauge = null;
    readonly Widget? ultiReady = null, ultiCooldown = null;
    readonly Text countdown = null!;

    string currentHeroName = "";
    Color side;
    int ultiCooldownMax;

    public HeroBase? hero
    {
        get => field.Live();
        set;
    }

    public void Tick()
    {
        IsShown = hero != null;
        if (hero is not { } unit) return;
        if (currentHeroName != unit.entityName) Dress(unit);
        if (hpBar != null) ShowTeammate(unit);
        var isDead = unit.respawnCooldownTick >= 1;
        countdown.IsShown = isDead;
        if (isDead) countdown.Value = TickTexts.Of(unit.respawnCooldownTick);
        PortraitView.Tint(face, ring, side, isDead);
        // An enemy shows only while he is dead: in grey he would pass for a fallen teammate.
        if (hpBar == null) ring.Color = side;
    }

    void Dress(HeroBase unit)
    {
        if (EntityUI.Of(unit.entityName) is not { } entity) return;
        currentHeroName = unit.entityName;
        face.Picture = entity.targetSmallestOpacityProfile ?? entity.targetSmallestProfile;
        side = hpBar == null ? SideColor.Foe : SideColor.Own;
    }

    void ShowTeammate(HeroBase unit)
    {
        hpBar!.FillAmount = unit.GetHealthPercent();
        var ultimate = unit.skillUltimate;
        var isReady = ultimate is { cooldownTick: < 1, skillLevel: > 0 };
        ultiCooldownMax = ultimate.cooldownTick < 1 ? 0 : Math.Max(ultiCooldownMax, ultimate.cooldownTick);
        ultiReady?.IsShown = isReady;
        ultiCooldown?.IsShown = !isReady;
        cooldownGauge?.FillAmount = ultiCooldownMax == 0 ? 0 : 1 - (float)ultimate.cooldownTick / ultiCooldownMax;
    }
}
