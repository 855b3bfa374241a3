/*
 * Holds three orbs on a ring around Zezi and releases them one at a time. Update only turns the
 * holder, and the child orbs turn with it. Tick calls Release while no stone is in flight, and
 * ends the holder when time is up, Zezi is dead or the last stone is no longer flying. The field
 * sent links the two: Release sets it, and Land clears it so that the next stone can go.
 */
using static Tidehold.Game.Simulation.ConstantParameter;

namespace Tidehold.Game.Simulation;

/// <summary>Carries the stones of Three Moons around Zezi, and sends each off when the one before has arrived.</summary>
public sealed class ZeziSkill2OrbManager : SkillObject
{
    const int StoneCount = 3;
    const float DegreesPerSecond = 175, OrbitRadius = 1.6f, OrbitHeight = 1.5f;

    public static readonly Template Template = TemplateOf<ZeziSkill2OrbManager>("Zezi_Skill2_Holder");

    /// <summary>
    /// Release leaves the list as it is, so stone number n remains at index n - 1.
    /// </summary>
    readonly List<SceneObject> orbs = [];
    readonly List<LivingEntity> candidates = [];
    Zezi? owner;
    int timeToDestroyTick, released;

    /// <summary>The last stone that was sent off, until it has landed.</summary>
    AttackEntity? sent;

    /// <summary>
    /// Also false when the stone has no target any more, so such a stone doesn't hold back the
    /// rest.
    /// </summary>
    bool IsStoneFlying => sent?.target != null;

    public void Initialize(Zezi owner, int lifeTime)
    {
        (this.owner, timeToDestroyTick, fraction) = (owner, lifeTime, Fraction.Neutral);
        Object.Detach(follow: owner.Object);
        // Starts from orbs.Count, so a second Initialize adds no further orbs. They sit 120
        // degrees apart: orb 0 at x 0, z 1.6 and orb 1 at about x 1.39, z -0.8.
        for (var i = orbs.Count; i < StoneCount; i++)
        {
            var (sine, cosine) = MathF.SinCos(MathF.Tau * i / StoneCount);
            var orb = Object.AddChild("Orb");
            orb.LocalPosition = new Vector3(sine * OrbitRadius, OrbitHeight, cosine * OrbitRadius);
            if (IsClient) UnitEffects.Show(zeziSkill2OrbVfxPrefabPath, orb, owner);
            orbs.Add(orb);
        }
    }

    /// <param name="orbNo">1 to 3; any other has no orb.</param>
    public SceneObject? Orb(int orbNo) => orbs.ElementAtOrDefault(orbNo - 1).Live();

    /// <summary>Client: the stone has left.</summary>
    public void OnRemoveOrb(int orbNo) => Orb(orbNo)?.Remove();

    public override void Update() =>
        Object.Rotation *= Quaternion.CreateFromAxisAngle(Vector3.UnitY, float.DegreesToRadians(DegreesPerSecond * Peer.Clock.Delta));

    public override void Tick()
    {
        var zezi = owner!;
        if (!IsStoneFlying && released < StoneCount) Release(zezi, (ZeziSkill2)zezi.skill2);
        // The timer comes first in the condition, so it drops at every tick. With lifeTime 2 the
        // holder can stay for two ticks and ends on the third, even if stones are left.
        if (timeToDestroyTick-- >= 1 && !zezi.IsDead && (released < StoneCount || IsStoneFlying)) return;
        zezi.Player?.TargetSendRemoveBuffMiniportrait(null, BuffID_Zezi_Skill2MoveSpeedUpBuff);
        End();
    }

    void Release(Zezi zezi, ZeziSkill2 skill)
    {
        // With nobody to aim at, no stone is counted as released, and the next tick tries again.
        if (AutoTarget.Choose(zezi, skill.Reach, candidates) is not { } target) return;
        // A local of this call, so Land still reports the right stone after released has moved on.
        var stone = released++;
        sent = zezi.InstantiateSkill2OrbToTarget(orbs[stone].Position, Land, target, stone + 1);

        void Land(LivingEntity struck)
        {
            sent = null;
            skill.OnStoneHit(stone, struck);
        }
    }
}
