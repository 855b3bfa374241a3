/*
 * Starts Zezi's three stones and settles what each hit does. OnUse plays the cast and calls
 * AfterUse at once, while RaiseStones follows after the wind-up and spawns the holder that circles
 * her. From then on the holder picks targets within Reach and has OnStoneHit called for a stone
 * that lands, which hurts the target and shields Zezi.
 */
using static Tidehold.Game.Simulation.ConstantParameter;

namespace Tidehold.Game.Simulation;

/// <summary>Three Moons: three stones circle Zezi and fly at foes by themselves. Each hit shields her.</summary>
public sealed class ZeziSkill2(Zezi zezi) : BaseSkill(zezi, SkillType.Skill2, SkillTargetType.NoTarget)
{
    public const float WindUpSeconds = 16f / 30;

    /// <summary>
    /// One id for each stone, indexed from 0, so that the three shields don't share a single unique
    /// buff.
    /// </summary>
    static readonly int[] ShieldIds = [BuffID_Zezi_Skill2DamageShield1, BuffID_Zezi_Skill2DamageShield2, BuffID_Zezi_Skill2DamageShield3];

    [FromContent] public float rawDamage, bonusAP, moveSpeedUpIntensity, damageShieldPercentfDamage, skill2OrbManagerOffset;
    [FromContent] public int orbLifeTime, moveSpeedUpDuration, damageShieldDuration;

    /// <summary>The stones find foes a little beyond her attack.</summary>
    public override float Reach => zezi.GetCalculatedStats(StatsType.attackRange) + skill2OrbManagerOffset;

    public override void OnUse(Vector3 indicator)
    {
        OnUse();
        zezi.anim?.Fire(ActionNames.Skill2);
        zezi.After(WindUpSeconds, RaiseStones);
        AfterUse();
    }

    /// <param name="stone">Counted from 0.</param>
    internal void OnStoneHit(int stone, LivingEntity target)
    {
        target.netController?.RpcHitVfx(zeziHitVfxPrefabPath);
        zezi.DealMagical(target, bonusAP, rawDamage, DamageType.Skill_Magical_Damage);
        // Worked out from the skill's own numbers, not from what the target lost. With rawDamage
        // 100, bonusAP 50, magical damage 200 and a share of 30, it is (100 + 100) * 30 / 100 =
        // 60.
        var shield = (rawDamage + bonusAP / 100 * zezi.GetCalculatedStats(StatsType.magicalDamage)) * damageShieldPercentfDamage / 100;
        zezi.AddUniqueBuff(new DamageShieldBuff(ShieldIds[stone], zezi, shield, damageShieldDuration));
    }

    void RaiseStones()
    {
        // Falling during the wind-up forfeits the stones, as AfterUse has already run.
        if (zezi.HasFallen) return;
        zezi.ShowEffect(zeziSkill2AuraVfxPrefabPath, seconds: 2);
        zezi.OnInstantiateSkill2Orb(orbLifeTime);
        // Counts down the life of the stones, not of the speed buff; the holder removes the icon
        // when it ends.
        Player?.TargetSendAddBuffCountdownToRemoveMiniportrait(null, BuffID_Zezi_Skill2MoveSpeedUpBuff, orbLifeTime);
        zezi.AddUniqueBuff(MoveSpeedBuff.ByAmount(BuffID_Zezi_Skill2MoveSpeedUpBuff, zezi, moveSpeedUpIntensity, moveSpeedUpDuration));
        Player?.RpcSpeedFountainVFX(moveSpeedUpDuration / TickRate);
    }
}
