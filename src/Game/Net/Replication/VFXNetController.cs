using Tidehold.Engine.Net;

namespace Tidehold.Game.Net;

/// <summary>The controller of an effect object that shows the colour of its side.</summary>
public partial class VFXNetController : EntityNetController
{
    [Rpc]
    protected override void UpdateFraction(byte side) { }
}
