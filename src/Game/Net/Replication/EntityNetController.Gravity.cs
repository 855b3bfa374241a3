namespace Tidehold.Game.Net;

/// <summary>The pull of Zezi's ultimate. The server renews it again and again, and ends each by its name.</summary>
public partial class EntityNetController
{
    [Rpc]
    void SendZeziUltimateGravityForce(int duration, float force, Vector3 pos, string keyName)
    {
        if (Unit is { } unit) RegisterAndOverwriteRoutineAction(keyName, Run(Pull(unit, duration, force, pos)));
    }

    [Rpc]
    void StopZeziUltimateGravityForce(string keyName) => UnregisterRoutineAction(keyName);

    [Target]
    void SendZeziUltimateGravityForce(EntityNetController? netCon, int duration, float force, Vector3 pos, string keyName) =>
        netCon?.SendZeziUltimateGravityForce(duration, force, pos, keyName);

    /// <param name="duration">Steps.</param>
    IEnumerator<Wait> Pull(LivingEntity unit, int duration, float force, Vector3 pos)
    {
        var strength = unit is HeroBase or JungleEntity ? force : force / 3;
        for (var step = 0; step < duration && !unit.IsUnhindered; step++)
        {
            yield return Wait.Seconds(ConstantParameter.StepSeconds);
            if (unit.agent is not { } agent) continue;
            if (unit.IsDead || unit.Holds(ConstantParameter.BuffID_IsReviving))
            {
                agent.IsStopped = true;
                agent.ResetPath();
            }
            else if (Vector3.DistanceSquared(unit.Object.Position, pos) >= 1e-10f)
            {
                agent.Velocity += (pos - unit.Object.Position) * strength;
            }
        }
    }
}
