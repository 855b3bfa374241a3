/*
 * Calls MoveBackToLane once per tick on each minion inside the collider, so its fall-back time
 * starts anew for as long as it stays there.
 */
using Tidehold.Engine.Ground;

namespace Tidehold.Game.Simulation;

/// <summary>A trigger beside a lane that sends straying minions back.</summary>
public sealed class ReturnLaneMinionToWaypoint : Component
{
    Collider? area;

    protected override void OnStart()
    {
        area = Object.Get<Collider>();
        Every(ConstantParameter.TickSeconds, SendBack);
    }

    void SendBack()
    {
        for (var i = 0; i < area!.Inside.Count; i++)
            if (area.Inside[i].Object.Get<LivingEntity>() is Minion minion) minion.MoveBackToLane();
    }
}
