using Tidehold.Engine.Ground;

namespace Tidehold.Game.Simulation;

/// <summary>A place beside a lane where no minion has business: it sends back whoever strays there.</summary>
public sealed class ReturnLaneMinionToWaypoint : Component
{
    Collider? area;

    protected override void OnStart()
    {
        area = Object.Get<Collider>();
        Every(ConstantParameter.StepSeconds, SendBack);
    }

    void SendBack()
    {
        for (var i = 0; i < area!.Inside.Count; i++)
            if (area.Inside[i].Object.Get<LivingEntity>() is Minion minion) minion.MoveBackToLane();
    }
}
