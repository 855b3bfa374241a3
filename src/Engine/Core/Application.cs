namespace Tidehold.Engine;

/// <summary>What a peer asks of the program that runs it.</summary>
public sealed class Application
{
    public static Application Current => Peer.Current.State<Application>();

    /// <summary>The program's loop ends when it sees this.</summary>
    public bool WantsToQuit { get; private set; }

    /// <summary>Shows a web address in the system's browser. False when there is none.</summary>
    public Func<string, Task<bool>> OpenUrl { get; set; } = static _ => Task.FromResult(false);

    public void Quit() => WantsToQuit = true;
}
