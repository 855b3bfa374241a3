namespace Tidehold.API;

/// <summary>Runs calls to the backend for those that have no object of their own to run them on.</summary>
public sealed class RoutineDispatcher : Component
{
    public static void Initialize() => CurrentDispatcher();

    public static RoutineDispatcher CurrentDispatcher()
    {
        var peer = Peer.Current;
        if (peer.Find<RoutineDispatcher>() == null) peer.Install(peer.Scenes.Lasting.Add(new RoutineDispatcher()));
        return peer.Find<RoutineDispatcher>()!;
    }

    /// <summary>Starts a routine.</summary>
    public static Routine S(IEnumerator<Wait> routine) =>
        CurrentDispatcher().Run(routine ?? throw new ArgumentNullException(null, "routine is null"));
}
