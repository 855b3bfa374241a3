namespace Tidehold.Game.Simulation;

/// <summary>The hero's projectiles.</summary>
public partial class HeroBase
{
    /// <summary>The hero's projectiles by their names in its content.</summary>
    public IReadOnlyDictionary<string, Template> shots = new Dictionary<string, Template>();

    /// <summary>Where the hero's shots start.</summary>
    public virtual SceneObject? GetWeaponTranfrom() => Object.GetInChildren<SetWeaponAttackPos>()?.Object;

    /// <summary>Sends a homing shot from any object, such as the last one struck. Its template must be known to all peers.</summary>
    public void InstantiateAttackToTarget(Action<LivingEntity> onHit, LivingEntity target, SceneObject? anchor, Template template)
    {
        if (anchor.IsLive()) SendHomingShot(template, anchor.Position + ConstantParameter.WorldOffsetUI(anchor), target, onHit);
    }

    public void InstantiateFireBallToTarget(Action<LivingEntity> onHit, LivingEntity target)
    {
        if (fireBallEntityPrefab != null) SendHomingShot(fireBallEntityPrefab, Object.Position + Vector3.UnitY, target, onHit);
    }

    void SendHomingShot(Template template, Vector3 start, LivingEntity target, Action<LivingEntity> onHit)
    {
        var shot = Launch(template, start, target.Object, onHit);
        shot.netController?.RpcInitializeClientAttackEntity((byte)fraction, target.Object, owner: null);
        Player?.RpcInitailizeVfxSubscribersInChildren(shot.Object);
    }

    /// <summary>Sends a shot of the normal attack off; without a target it flies straight on.</summary>
    void SendShot(SceneObject muzzle, LivingEntity? target, Action<LivingEntity>? land)
    {
        if (attackEntityPrefab == null) return;
        var aim = target?.HitPlace ?? target?.Object;
        var shot = Launch(attackEntityPrefab, muzzle.Position, aim, land, aim == null ? Object.Forward : default);
        if (target != null) shot.netController?.RpcInitializeClientAttackEntity((byte)fraction, target.Object, Object);
        else shot.netController?.RpcInitializeClientAttackEntity((byte)fraction, Object.Forward, Object);
        Player?.RpcInitailizeVfxSubscribersInChildren(shot.Object);
    }
}
