namespace Tidehold.Game.Simulation;

/// <summary>Pull of the Moon: after a short cast, an orb at the aimed place drags foes in and bursts.</summary>
public sealed class ZeziSkillUltimate(Zezi zezi) : CastingSkill(zezi, SkillType.SkillUltimate, SkillTargetType.FreeTransfromTarget)
{
    [FromContent] public float gravityRawDamage, gravityBonusAP, explodedRawDamage, explodedBonusAP, gravityRadius, force;
    [FromContent] public int orbLifeTime, damageEveryTick;

    Vector3 orbSpawnPosition;

    public override float AimWidth => gravityRadius;

    public override void OnUse(Vector3 indicator)
    {
        OnUse(zezi.Object.Position, indicator);
        targets.Clear();
        zezi.anim?.Fire(ActionNames.Ultimate);
        orbSpawnPosition = AimedPlace(indicator);
        OnBeginCasting();
    }

    public override void OnCastingDone()
    {
        base.OnCastingDone();
        zezi.OnInstantiateSkillUltimateOrb(orbLifeTime, orbSpawnPosition);
    }
}
