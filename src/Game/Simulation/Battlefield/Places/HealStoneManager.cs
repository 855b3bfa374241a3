using Tidehold.Engine.Ground;
using Tidehold.Engine.Sound;
using static Tidehold.Game.Simulation.ConstantParameter;

namespace Tidehold.Game.Simulation;

/// <summary>A stone that heals the first hurt or weary hero who touches it, of whichever side.</summary>
public sealed class HealStoneManager : BaseEntity
{
    const int StepsOfHealing = 80;
    const float PercentASecond = 2.5f;
    const double SecondsOfSound = 2;

    /// <summary>Heard by the players near it when the stone goes.</summary>
    public SoundClip? healStoneSound;

    public override void BeginPlay()
    {
        base.BeginPlay();
        if (!IsClient) Object.Get<Collider>()!.Entered.Add(OnTouch);
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        if (healStoneSound == null || !Scene.IsLoaded || !IsClient) return;
        var sound = Scene.Create("AudioSource", made =>
        {
            made.Position = Object.Position;
            made.Add(new SoundSource { Clip = healStoneSound, PlaysOnCreation = true, IsInWorld = true });
        });
        sound.RemoveAfter(SecondsOfSound);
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
