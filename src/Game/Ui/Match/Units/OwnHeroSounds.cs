using static Tidehold.Game.Simulation.ConstantParameter;

namespace Tidehold.Game.Ui.Match;

/// <summary>What the player hears of his own hero that no effect brings along: his shield, a bush, a recall that is broken off.</summary>
public sealed class OwnHeroSounds : Component
{
    /// <summary>A recall that ends with more than this left to cast did not arrive.</summary>
    const int LastRecallTicks = TicksASecond / 2;

    State? before;

    protected override void OnCreated() => Every(TickSeconds, Tick);

    void Tick()
    {
        if (BtnControllerInGame.instance is not { hero: { IsDead: false } hero } hud)
        {
            before = null;
            return;
        }
        var now = new State(
            hero.Health,
            hero.DamageShield + hero.MagicShield,
            hero.gameUI?.Get<UILivingEntity>() is { hiddenStatusIcon.IsShown: true },
            hero.isPrepareWarping,
            hud.castingTick);
        if (before is { } was) PlayChanges(was, now);
        before = now;
    }

    static void PlayChanges(State was, State now)
    {
        if (was.Shield > 0 && now.Shield <= 0) UiSound.Play(SFX_Shield_Break);
        else if (now.Shield < was.Shield && now.Health >= was.Health) UiSound.Play(SFX_Hit_Shielded);
        if (now.IsHidden != was.IsHidden) UiSound.Play(SFX_Bush);
        if (was is { IsRecalling: true, CastingTicks: > LastRecallTicks } && !now.IsRecalling) UiSound.Play(SFX_Recall_Broken);
    }

    readonly record struct State(float Health, float Shield, bool IsHidden, bool IsRecalling, int CastingTicks);
}
