namespace Tidehold.Game.Simulation;

/// <summary>The orb mage: a stone that skips and bursts, three that guard her, and a moon that drags foes together.</summary>
public sealed class Zezi : HeroBase
{
    /// <summary>The orb that is on its way, if any.</summary>
    public ZeziSkill1OrbMoveForward? skill1Orb
    {
        get => field.Live();
        set;
    }

    /// <summary>Client: what carries the stones that circle her.</summary>
    public ZeziSkill2OrbManager? skill2OrbHolder
    {
        get => field.Live();
        set;
    }

    public Template skill2OrbAttackEntityPrefeb => shots[nameof(skill2OrbAttackEntityPrefeb)];

    public void OnInstantiateSkill1Orb(Vector3 start, Vector3 end)
    {
        skill1Orb = Spawn<ZeziSkill1OrbMoveForward>(ZeziSkill1OrbMoveForward.Template, start, orb => orb.Initialize(this, start, end));
        skill1Orb.netController?.RpcInitializeClientZeziSkill1Orb((byte)Fraction.Neutral, start, end, Object);
    }

    public void OnUseSkill1ToExplode() => skill1Orb?.OnOrbExplode();

    public void OnInstantiateSkill2Orb(int lifeTime)
    {
        var holder = Spawn<ZeziSkill2OrbManager>(ZeziSkill2OrbManager.Template, Object.Position, holder => holder.Initialize(this, lifeTime));
        holder.netController?.RpcInitializeClientZeziSkill2Orb(Object, lifeTime);
        Player?.RpcSendZeziSkill2OrbManager(holder.Object, Object);
    }

    /// <param name="orbNumber">1 to 3.</param>
    public AttackEntity InstantiateSkill2OrbToTarget(Vector3 outPos, Action<LivingEntity> hitAction, LivingEntity target, int orbNumber)
    {
        var stone = Launch(skill2OrbAttackEntityPrefeb, outPos, target.Object, hitAction);
        stone.netController?.RpcSendParentZeziSkill2AttackEntity((byte)orbNumber, (byte)fraction, Object, target.Object);
        Player?.RpcSendZeziSkill2Attack(netController?.NetId ?? 0, orbNumber);
        return stone;
    }

    public void OnInstantiateSkillUltimateOrb(int lifeTime, Vector3 position)
    {
        var orb = Spawn<ZeziSkillUltimateOrbManager>(ZeziSkillUltimateOrbManager.Template, position, orb => orb.Initialize(this, lifeTime));
        orb.netController?.RpcInitializeClientZeziSkillUltimate((byte)fraction, Object);
    }
}
