using Tidehold.Engine.Ground;
using Tidehold.Engine.Sound;
using Tidehold.Game.Ui.Match;
using static Tidehold.Game.Simulation.ConstantParameter;

namespace Tidehold.Game.Simulation;

/// <summary>A stone that heals the first hero who touches it while short of health or mana, of whichever side.</summary>
public sealed class HealStoneManager : BaseEntity
{
    const string Glow = "Glow_HealStone", healStoneSound = "SFX/In Game/World/heal_stone";
    const int StepsOfHealing = 80;
    const float PercentASecond = 2.5f;
    const double SecondsOfSound = 2;

    public override void BeginPlay()
    {
        base.BeginPlay();
        if (IsClient) UnitEffects.Show(Glow, Object, null);
        else Object.Get<Collider>()!.Entered.Add(OnTouch);
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        if (Scene.IsLoaded && IsClient) Sound();
    }

    /// <summary>Plays the pickup sound.</summary>
    void Sound()
    {
        if (SoundManager.instance?.CreateAudioSource(healStoneSound, false) is not { } source) return;
        source.Position = Object.Position;
        source.Get<SoundSource>()!.Play();
        source.RemoveAfter(SecondsOfSound);
    }

    void OnTouch(Collider body)
    {
        if (IsRemoved || body.Object.Get<HeroBase>() is not { IsDead: false } hero) return;
        if (hero.GetHealthPercent() >= 1 && hero.GetManaPercent() >= 1) return;
        hero.AddUniqueBuff(new RecoveryHpBuff(BuffID_Recovery_RecoveryHpByHealStone, hero, StepsOfHealing, 0, PercentASecond, 1, true));
        hero.AddUniqueBuff(new RecoveryMpBuff(BuffID_Recovery_RecoveryMpByHealStone, hero, StepsOfHealing, 0, PercentASecond));
        Object.Remove();
    }
}
