namespace Tidehold.Game.Ui;

/// <summary>A hook by which a debugger finds its way into a running peer.</summary>
public sealed class CustomDebuggerManager : Component
{
    public static CustomDebuggerManager? instace => Peer.Current.Find<CustomDebuggerManager>();

    protected override void OnCreated() => Peer.Install(this);
}
