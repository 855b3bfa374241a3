using static Tidehold.Game.Simulation.ConstantParameter;

namespace Tidehold.Game.Net;

/// <summary>The pull of Zezi's ultimate. The server renews it again and again, and ends each by its name.</summary>
public partial class EntityNetController
{
    [Rpc(IsKept = true)]
    void SendZeziUltimateGravityForce([Countdown(TickRate)] int duration, float force, Vector3 pos, [Key] string keyName)
    {
        if (Unit is { } unit) RegisterAndOverwriteRoutineAction(keyName, Run(Pull(unit, duration, force, pos)));
    }

    [Rpc(IsKept = true)]
    void StopZeziUltimateGravityForce([Key] string keyName) => UnregisterRoutineAction(keyName);

    /// <param name="duration">Ticks.</param>
    IEnumerator<Wait> Pull(LivingEntity unit, int duration, float force, Vector3 pos)
    {
        var strength = unit is HeroBase or JungleEntity ? force : force / 3;
        for (var step = 0; step < duration && !unit.IsUnhindered; step++)
        {
            yield return Wait.Seconds(TickSeconds);
            // A replica's agent is never stopped: nothing would start it again.
            if (unit.IsDead || unit.Holds(BuffID_IsReviving)) unit.agent?.ResetPath();
            else if (Vector3.DistanceSquared(unit.Object.Position, pos) >= 1e-10f) unit.agent?.Velocity += (pos - unit.Object.Position) * strength;
        }
    }
}
