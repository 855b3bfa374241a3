/*
 * Lets a hero use up the stone by touching it. Outside a client, BeginPlay listens to the
 * collider, and OnTouch gives the hero two recovery buffs and removes the object. A client shows
 * the effect instead, and plays a sound when the stone is destroyed while its scene is loaded.
 */
using Tidehold.Engine.Ground;
using static Tidehold.Game.Simulation.ConstantParameter;

namespace Tidehold.Game.Simulation;

/// <summary>A stone that heals the first hero who touches it while short of health or mana, of whichever side.</summary>
public sealed class HealStoneManager : BaseEntity
{
    const int TicksOfHealing = 80;
    const float PercentASecond = 2.5f;

    public override void BeginPlay()
    {
        base.BeginPlay();
        if (IsClient) UnitEffects.Show(healStoneVfxPrefabPath, Object, host: null);
        else Object.Get<Collider>()!.Entered.Add(OnTouch);
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        if (Scene.IsLoaded && IsClient) WorldSounds.Play(WorldSounds.Folder + SFX_Heal_Stone, Object.Position);
    }

    void OnTouch(Collider body)
    {
        if (IsRemoved || body.Object.Get<HeroBase>() is not { IsDead: false } hero) return;
        // Being short of one is enough; a hero full of both leaves the stone lying for the next.
        if (hero.GetHealthPercent() >= 1 && hero.GetManaPercent() >= 1) return;
        hero.AddUniqueBuff(new RecoveryHpBuff(BuffID_Recovery_RecoveryHpByHealStone, hero, TicksOfHealing, 0, PercentASecond, timeSecToHealing: 1, isShowNotic: true));
        hero.AddUniqueBuff(new RecoveryMpBuff(BuffID_Recovery_RecoveryMpByHealStone, hero, TicksOfHealing, 0, PercentASecond));
        Object.Remove();
    }
}
