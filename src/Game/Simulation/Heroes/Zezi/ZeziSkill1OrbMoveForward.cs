/*
 * Flies Zezi's orb in a straight line and bursts it on a hero it touches, at the end of its path
 * or at a second press. Update moves it by frame time, while Tick tests the stretch covered since
 * the last tick and deals the damage. Initialize must run before Tick, which needs the owner. The
 * three ways to burst meet in OnOrbExplode, which ends the orb and hands control back to the
 * skill.
 */
using static Tidehold.Game.Simulation.ConstantParameter;

namespace Tidehold.Game.Simulation;

/// <summary>The orb of Skipping Stone. It flies at the same speed on every peer; only the server's hurts.</summary>
public sealed class ZeziSkill1OrbMoveForward : SkillObject
{
    const float Height = 1.2f;

    /// <summary>It bursts this far before its end.</summary>
    const float Margin = 1;

    public static readonly Template Template = TemplateOf<ZeziSkill1OrbMoveForward>("Zezi_Skill1_Orb", zeziSkill1OrbVfxPrefabPath);

    readonly List<LivingEntity> touched = [];
    Zezi? owner;
    Vector3 direction, lastTickPosition;
    float distanceLeft;

    ZeziSkill1 Skill => (ZeziSkill1)owner!.skill1;

    public void Initialize(Zezi owner, Vector3 start, Vector3 end)
    {
        (this.owner, fraction) = (owner, Fraction.Neutral);
        (direction, distanceLeft) = (Turn.Unit(end - start), Vector3.Distance(start, end) - Margin);
        Object.Position = lastTickPosition = start with { Y = Height };
    }

    public void InitializeClient(Vector3 start, Vector3 end, Zezi owner)
    {
        Initialize(owner, start, end);
        // Sets what isReleased reads, so the skill knows on this side too that an orb is out.
        owner.skill1Orb = this;
        BindEffects(owner);
    }

    public override void Update()
    {
        // The orb stands still until Initialize has set the owner.
        if (owner?.skill1 is not ZeziSkill1 skill) return;
        // Capped by what is left, so the orb doesn't overshoot: with 0.2 left, a step of 0.5
        // becomes 0.2.
        var step = MathF.Min(skill.orbSpeed * Peer.Clock.Delta, distanceLeft);
        Object.Position += direction * step;
        distanceLeft -= step;
    }

    public override void Tick()
    {
        // It flies nearly its own width in a tick, so the whole way since the last one is tested.
        var (skill, from) = (Skill, lastTickPosition);
        lastTickPosition = Object.Position;
        foreach (var unit in skill.FoesTouching(HitArea.Sweep(from, Object.Position, skill.trailRadius), touched))
        {
            if (unit is HeroBase)
            {
                // Pulls the orb back to the point of this tick's stretch nearest the hero, since
                // the burst is centred there. If it went from 4 to 5 and the hero is at 4.3, it
                // bursts at 4.3; a hero at 3.8 gives 4.
                Object.Position = from + direction * Math.Clamp(Vector3.Dot(unit.Object.Position - from, direction), 0, Vector3.Distance(from, Object.Position));
                OnOrbExplode();
                // Leaves at once, or the check of distanceLeft below could burst it a second time.
                return;
            }
            // Units already in skill.targets are passed over, so the trail doesn't hurt the same
            // one tick after tick.
            if (!skill.targets.Contains(unit)) Hit(unit, skill.bonusAPTrail, skill.rawDamageTrail, skill.slowIntensityTrail, skill.slowDurationTrail);
        }
        if (distanceLeft <= 0) OnOrbExplode();
    }

    public void OnOrbExplode()
    {
        var skill = Skill;
        End();
        skill.ShowEffectAt(zeziSkill1BoomVfxPrefabPath, Object.Position, seconds: 4);
        // Doesn't look at skill.targets, so a unit that the trail has hit is hit again by the
        // burst.
        foreach (var unit in skill.FoesTouching(HitArea.Circle(Object.Position, skill.explosionRadius)))
            Hit(unit, skill.bonusAPExploded, skill.rawDamageExploded, skill.slowIntensityExploded, skill.slowDurationExploded);
        skill.AfterUse();
    }

    void Hit(LivingEntity unit, float percent, float flat, float slow, int slowDuration)
    {
        Skill.HitMagically(unit, percent, flat, zeziHitVfxPrefabPath);
        unit.AddUniqueBuff(MoveSpeedBuff.ByAmount(BuffID_Zezi_Skill1SlowDebuff, unit, slow, slowDuration));
    }
}
