namespace Tidehold.Game.Net;

/// <summary>The controller of an effect object that looks one way to its own side and another to all others.</summary>
public partial class VFXNetController : EntityNetController
{
    public Template? blueVFX, redVFX;
    public SceneObject? blueVFXInstance, redVFXInstance;

    /// <summary>Shows the look for an object of that side.</summary>
    public SceneObject? SpawnInstance(Fraction f)
    {
        blueVFXInstance ??= Make(blueVFX);
        redVFXInstance ??= Make(redVFX);
        var isOwn = f == TideholdNetworkManager.instance.currentFraction;
        blueVFXInstance?.IsShown = isOwn;
        redVFXInstance?.IsShown = !isOwn;
        return isOwn ? blueVFXInstance : redVFXInstance;
    }

    [Rpc]
    protected override void UpdateFraction(byte side)
    {
        base.UpdateFraction(side);
        SpawnInstance((Fraction)side);
    }

    SceneObject? Make(Template? look) => look == null ? null : Object.AddChild(look.Name, look.Build);
}
