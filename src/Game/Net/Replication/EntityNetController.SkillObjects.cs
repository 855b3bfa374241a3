/*
 * Hands each replica of a shot, orb, pool or blow what the spawn alone doesn't tell it: its side,
 * direction or target, its owner and the object it leaves from. Every method checks that the
 * replica is of the kind it expects, and most also need an owner of a certain class; otherwise
 * they leave the replica as it is. Calls for short-lived shots are not kept, while those for orbs,
 * pools and blows are, so that clients who join later can set them up too.
 */
namespace Tidehold.Game.Net;

/// <summary>Sets up the clients' replicas of what skills and attacks send flying.</summary>
public partial class EntityNetController
{
    /// <summary>
    /// The overload for a shot that flies in a direction. It needs a hero as owner, since it starts
    /// from the hero's weapon.
    /// </summary>
    [Rpc]
    void InitializeClientAttackEntity(byte fraction, Vector3 dir, SceneObject? owner)
    {
        if (target is AttackEntity shot && owner?.Get<HeroBase>() is { } hero)
            shot.InitializeClient((Fraction)fraction, dir, owner, hero.GetWeaponTranfrom());
    }

    /// <summary>
    /// The overload for a shot that follows a target. The parameter hides the property target,
    /// hence this.target below for the replica itself.
    /// </summary>
    [Rpc]
    void InitializeClientAttackEntity(byte fraction, SceneObject? target, SceneObject? owner)
    {
        if (this.target is not AttackEntity shot) return;
        if (owner?.Get<LivingEntity>() is not { } unit)
        {
            // It leaves from no weapon, so it starts where it was spawned.
            shot.InitializeClient((Fraction)fraction, target, owner: null, parent: null);
        }
        else if (unit is HeroBase hero)
        {
            shot.InitializeClient((Fraction)fraction, target, owner, hero.GetWeaponTranfrom());
        }
        else if (owner.GetInChildren<SetHandVfxPos>() is { } hand)
        {
            // An owner that is no hero must carry a SetHandVfxPos among its children: the shot
            // starts from that hand, and its effects are then bound to the unit.
            shot.InitializeClient((Fraction)fraction, target, owner, hand.Object);
            Object.Get<VFXSubscriber>()?.Initialized(unit);
        }
    }

    [Rpc(IsKept = true)]
    void InitializeClientZeziSkill1Orb(byte fraction, Vector3 startPos, Vector3 finalPos, SceneObject? owner)
    {
        // Both the orb and a living Zezi are needed; if either is missing, the orb isn't
        // initialized.
        if (target is ZeziSkill1OrbMoveForward orb && owner?.Get<Zezi>() is { } zezi) orb.InitializeClient(startPos, finalPos, zezi);
    }

    [Rpc(IsKept = true)]
    void InitializeClientZeziSkill2Orb(SceneObject? owner, int timeToDestroyTick)
    {
        if (target is ZeziSkill2OrbManager holder && owner?.Get<Zezi>() is { } zezi) holder.Initialize(zezi, timeToDestroyTick);
    }

    [Rpc(IsKept = true)]
    void InitializeClientZeziSkillUltimate(byte fraction, SceneObject? owner)
    {
        if (target is ZeziSkillUltimateOrbManager orb && owner?.Get<Zezi>() is { } zezi) orb.InitializeClient(zezi);
    }

    [Rpc(IsKept = true)]
    void InitializeClientAxoltSkillUltimate(byte fraction, SceneObject? owner)
    {
        // The pool must be initialized with its owner before its effects are bound to him. They
        // are looked up among the children, not on the object itself as for shots.
        if (target is not AxoltSkillUltimateManager pool || owner?.Get<Axolt>() is not { } axolt) return;
        pool.InitializeClient(axolt);
        Object.GetInChildren<VFXSubscriber>()?.Initialized(axolt);
    }

    [Rpc]
    void InitializeClientTowerAttackEntity(byte fraction, SceneObject? target, SceneObject? owner)
    {
        // It stays where it was spawned, at the tower's crystal; the tower itself stands at its foot.
        if (this.target is AttackEntity shot && owner?.Get<Tower>() != null) shot.InitializeClient((Fraction)fraction, target, owner, parent: null);
    }

    [Rpc(IsKept = true)]
    void InitializeClientDamageEntity(byte fraction, SceneObject? owner)
    {
        // Unlike the orbs, a blow is set up even without an owner; it then gets null.
        if (target is DamageEntity blow) blow.InitializeClient((Fraction)fraction, owner?.Get<LivingEntity>());
    }

    /// <summary>
    /// A plain local call: the client already has the message, so nothing more is sent. The fire
    /// and its indicator are both set up as any other DamageEntity.
    /// </summary>
    [Rpc(IsKept = true)]
    void InitializeClientDragonFireAoe(byte fraction, SceneObject? owner) => InitializeClientDamageEntity(fraction, owner);

    [Rpc(IsKept = true)]
    void InitializeClientDragonFireAoeIndicator(byte fraction, SceneObject? owner) => InitializeClientDamageEntity(fraction, owner);

    [Rpc]
    void SendParentZeziSkill2AttackEntity(byte orbNumber, byte fraction, SceneObject? owner, SceneObject? target)
    {
        // The stone starts from the numbered orb that circles its owner. If the owner, his holder
        // or that orb is missing, the parent is null and the stone is still initialized.
        if (this.target is AttackEntity stone) stone.InitializeClient((Fraction)fraction, target, owner, owner?.Get<Zezi>()?.skill2OrbHolder?.Orb(orbNumber));
    }
}
