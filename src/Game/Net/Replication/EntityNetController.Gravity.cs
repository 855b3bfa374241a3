using System.Numerics;
using Tidehold.Engine.Net;

namespace Tidehold.Game.Net;

/// <summary>The pull of Zezi's ultimate.</summary>
public partial class EntityNetController
{
    [Rpc]
    void SendZeziUltimateGravityForce(int duration, float force, Vector3 pos, string keyName) { }

    [Rpc]
    void StopZeziUltimateGravityForce(string keyName) { }

    [Target]
    void SendZeziUltimateGravityForce(EntityNetController? netCon, int duration, float force, Vector3 pos, string keyName) { }
}
