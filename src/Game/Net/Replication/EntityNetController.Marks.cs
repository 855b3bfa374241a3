using static Tidehold.Game.Simulation.ConstantParameter;

namespace Tidehold.Game.Net;

/// <summary>Effects of crowd control, of items and of the Boss.</summary>
public partial class EntityNetController
{
    const float BossAoeSeconds = 6.25f, BossSpikeSeconds = 4;

    [Rpc(IsKept = true)]
    void StunVFX()
    {
        if (Show(stunVfxPrefabPath, Unit, raise: 1) is { } effect && target?.model is { } model) effect.Parent = model;
    }

    [Rpc(IsKept = true)]
    void BossAoeVfx()
    {
        if (CallAge < BossAoeSeconds) Show(bossAoeVfxPrefabPath, Unit)?.RemoveAfter(BossAoeSeconds - CallAge);
    }

    [Rpc(IsKept = true)]
    void DestroyBossAoeVfx() => Unit?.EndEffects(bossAoeVfxPrefabPath);

    [Rpc]
    void BossSpikeAoeVfx(Vector3 target)
    {
        if (UnitEffects.Show(bossSpikeAoeVfxPrefabPath, null, Unit) is not { } effect) return;
        effect.PlaceAt(target);
        effect.RemoveAfter(BossSpikeSeconds);
    }

    [Rpc(IsKept = true)]
    void SpawnBurnVFX(string path, [Lifetime] float duration, [Key] string vfxName) => ShowBurn(Unit, path, duration, vfxName);

    [Rpc(IsKept = true)]
    void OrcaSlowDebuffVfx() => ShowOnce(orcaSlowDebuffVfxPrefabPath, Unit);

    [Rpc(IsKept = true)]
    void AxoltSlowDebuffVfx() => ShowOnce(axoltSlowVfxPrefabPath, Unit);

    [Rpc(IsKept = true)]
    void PandoraLegacyVFX() => ShowPandoraLegacy(Unit);

    [Rpc(IsKept = true)]
    void CurseDebuffVfx([Key] string path, SceneObject? transform, [Lifetime] float time, bool hasToSetNullParent) =>
        ShowCurse(path, transform?.Get<LivingEntity>(), time, hasToSetNullParent);

    [Rpc]
    void DevodiMysticStaffHitVfx(string path)
    {
        if (UnitEffects.Show(path, Object, null) is not { } effect) return;
        effect.PlaceAt(Unit?.HitPlace?.Position ?? Object.Position + Vector3.UnitY);
        effect.Detach().RemoveAfter(HitSeconds);
    }

    [Rpc(IsKept = true)]
    void SteadyPierceVFX()
    {
        if (Unit is { } unit && !unit.Wears(steadyPierceVfxPrefabPath)) ShowSteadyPierce(unit);
    }

    static SceneObject? Show(string path, LivingEntity? unit, float raise = 0)
    {
        if (unit == null || UnitEffects.Show(path, unit.Object, unit) is not { } effect) return null;
        effect.PlaceAt(effect.Position + new Vector3(0, raise, 0));
        return effect;
    }

    static void ShowOnce(string path, LivingEntity? unit)
    {
        if (unit?.Wears(path) == false) Show(path, unit);
    }

    static void ShowBurn(LivingEntity? unit, string path, float seconds, string name)
    {
        if (unit == null || unit.Wears(name) || UnitEffects.Show(path, unit.HitPlace ?? unit.Object, unit) is not { } effect) return;
        effect.PlaceAt(unit.HitPlace?.Position ?? unit.Object.Position + Vector3.UnitY);
        effect.LocalScale = new Vector3(0.35f);
        effect.RemoveAfter(seconds);
    }

    /// <summary>The mark stays where the unit was slowed.</summary>
    static void ShowPandoraLegacy(LivingEntity? unit)
    {
        if (unit == null || unit.Wears(pandoraLegacyVfxPrefabPath) || Show(pandoraLegacyVfxPrefabPath, unit) is not { } effect) return;
        effect.LocalScale = WorldScaleOffsetUI(unit.Object);
        effect.Detach();
    }

    static void ShowSteadyPierce(LivingEntity? unit) => Show(steadyPierceVfxPrefabPath, unit)?.Detach(follow: unit!.Object);

    /// <summary>Over the head, wherever that is.</summary>
    static void ShowCurse(string path, LivingEntity? unit, float seconds, bool isDetached)
    {
        var height = unit switch { HeroBase => 4.5f, JungleEntity => 4.25f, _ => 2.5f };
        if (Show(path, unit, height) is not { } effect) return;
        if (isDetached) effect.Detach();
        if (seconds > 0) effect.RemoveAfter(seconds);
    }
}
