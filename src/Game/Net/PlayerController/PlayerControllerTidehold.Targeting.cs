using Tidehold.Engine.Ground;
using Tidehold.Game.Backend.Assets;
using Tidehold.Game.Ui.Match;
using static Tidehold.Game.Simulation.HeroBase;

namespace Tidehold.Game.Net;

/// <summary>
/// Whom an aimed skill is meant for. The owner's replica chooses by the player's priority and marks the chosen one; the server
/// hears of it before the skill is used.
/// </summary>
public sealed partial class PlayerControllerTidehold
{
    readonly List<LivingEntity> candidates = [];
    SceneObject? aimMark;
    LivingEntity? toldTarget;

    /// <summary>Who is marked now.</summary>
    public LivingEntity? mainTarget
    {
        get => field.Live();
        private set;
    }

    /// <summary>The one to prefer: of the tag if there is any, by the player's priority; the nearer of two equals.</summary>
    public LivingEntity? OnSelectTarget(string tag, List<LivingEntity> allEnemy) => Pick(allEnemy, tag) ?? Pick(allEnemy, tag: null);

    /// <summary>While the stick rests: locks on whom it finds near by, and turns the shape to it.</summary>
    public void SetAutoLockMainTarget(SceneObject col, BaseSkill skill, bool isTargetFreedom)
    {
        var target = GetTargetByTargetMode(col.Get<AimVolume>()?.Near, skill, skill.LockRadius);
        Mark(target);
        col.Forward = target != null ? (target.Object.Position - col.Position) with { Y = 0 }
            : isTargetFreedom ? Vector3.UnitZ : Object.Forward;
    }

    /// <summary>While the stick is pushed: of those in the aimed shape the nearest to where it points; else one just beside it.</summary>
    public void SetMainTargetBySkill(SceneObject col, BaseSkill skill, Vector3 pointedAt)
    {
        if (col.Get<AimVolume>() is not { } volume || hero is not { } unit) return;
        FindCandidates(unit, skill, skill.Reach);
        var aimedAt = candidates.Where(enemy => IsWithin(enemy, volume.Aimed)).MinBy(enemy => Vector3.DistanceSquared(enemy.Object.Position, pointedAt));
        Mark(aimedAt ?? GetTargetByTargetMode(volume.Wide, skill, skill.Reach));
    }

    public void SetCloseAutoLockVfx() => Mark(null);

    [Command]
    void SetMainTarget(SceneObject? mainTarget)
    {
        if (hero is { } unit) unit.SetMainTarget(IsFair(unit, mainTarget?.Get<LivingEntity>()) ? mainTarget : null);
    }

    [Command]
    void RequestSetTargetingMode(int mode)
    {
        if (Enum.IsDefined((AttackTargetModeEnum)mode)) hero?.OnSetTargetingAttackMode((AttackTargetModeEnum)mode);
    }

    [Rpc(IsKept = true)]
    void SetAttackTargetMode(byte attackTargetMode) => hero?.attackTargetMode = (AttackTargetModeEnum)attackTargetMode;

    void CheckCloseAimVfx(BtnControllerInGame hud)
    {
        if (!hud.onSelectedSpellSeleted && !hud.onSelectedSkill1 && !hud.onSelectedSkill2 && !hud.onSelectedSkillUltimate) Mark(null);
    }

    /// <summary>If anybody is within the volume, chooses among all within the radius, also those outside the volume.</summary>
    LivingEntity? GetTargetByTargetMode(Collider? volume, BaseSkill skill, float radius)
    {
        if (volume == null || hero is not { } unit) return null;
        FindCandidates(unit, skill, radius);
        foreach (var enemy in candidates)
            if (!enemy.IsDead && IsWithin(enemy, volume)) return OnSelectTarget(skill.PreferredTag, candidates);
        return null;
    }

    void FindCandidates(HeroBase unit, BaseSkill skill, float radius)
    {
        LivingEntity.GetAllLivingEntitiesOfOpponentInRadius(Object.Scene, Object.Position, unit.fraction, radius, isAoe: false, candidates);
        candidates.RemoveAll(enemy => !enemy.isSeen || enemy.IsInvisibility || !skill.CanTarget(enemy));
    }

    LivingEntity? Pick(List<LivingEntity> enemies, string? tag)
    {
        LivingEntity? best = null;
        var lowest = float.MaxValue;
        foreach (var enemy in enemies)
        {
            if (!enemy.IsCanTargeted || enemy is Tower || enemy.IsInvisibility || !enemy.isSeen) continue;
            if (tag != null && enemy.Object.Tag != tag) continue;
            var value = hero?.attackTargetMode switch
            {
                AttackTargetModeEnum.LowHpPercent => enemy.GetHealthPercent(),
                AttackTargetModeEnum.LowHp => enemy.Health,
                _ => Vector3.Distance(Object.Position, enemy.Object.Position),
            };
            if (value < lowest) (best, lowest) = (enemy, value);
        }
        return best;
    }

    void Mark(LivingEntity? target)
    {
        if (mainTarget != target)
        {
            mainTarget?.ShowAsTarget(isTarget: false);
            mainTarget = target;
            target?.ShowAsTarget(isTarget: true);
        }
        if (target != null) aimMark ??= AssetManager.instance?.InstantiateFromPath(ConstantParameter.aimMarkVfxPrefabPath);
        if (aimMark != null)
        {
            aimMark.IsShown = target != null;
            aimMark.Position = target?.Object.Position ?? Vector3.Zero;
        }
        if (toldTarget == target) return;
        toldTarget = target;
        CmdSetMainTarget(target?.Object);
    }

    static bool IsWithin(LivingEntity enemy, Collider volume) => enemy.Object.Get<Collider>() is { } body && body.Overlaps(volume);
}
