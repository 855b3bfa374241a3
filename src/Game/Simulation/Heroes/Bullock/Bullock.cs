using static Tidehold.Game.Simulation.ConstantParameter;

namespace Tidehold.Game.Simulation;

/// <summary>The smith: leaps into a fight, chains lightning through it, drops an anvil on it, and burns on when he falls.</summary>
public sealed class Bullock : HeroBase
{
    public Template attack2EntityPrefab => shots[nameof(attack2EntityPrefab)];

    /// <summary>True on clients too.</summary>
    public bool isSkill2Active => Holds(BuffID_Bullock_Skill2BuffAttackSpeedUp);

    public override SceneObject? GetWeaponTranfrom() =>
        (isSkill2Active ? Object.GetInChildren<SetHandPosForBullock>()?.Object : null) ?? base.GetWeaponTranfrom();
}
