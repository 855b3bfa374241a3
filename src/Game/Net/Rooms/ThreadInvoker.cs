namespace Tidehold.Game.Net;

/// <summary>Runs queued actions once a frame, all of them, also those that they queue themselves.</summary>
public sealed class ThreadInvoker : Component, IUpdated
{
    public static ThreadInvoker instance => Peer.Current.Find<ThreadInvoker>() ?? throw new InvalidOperationException(
        $"{Peer.Current.Name} has no action queue: start it with TideholdNetworkManager.Create(peer).");

    readonly Queue<Action?> actions = [];

    /// <summary>Interface updates that came before the interface; they run once the match's scene stands.</summary>
    public List<Action?> preparationActionLoadScene { get; private set; } = [];

    public void EnqueueMiscCommandToQueueAction(Action? a) => actions.Enqueue(a);
    public void EnqueueVisionCommandToQueueAction(Action? a) => actions.Enqueue(a);
    public void EnqueueMainThreadOnlyCommandToQueueAction(Action? a) => actions.Enqueue(a);

    public void Update()
    {
        while (actions.TryDequeue(out var action))
            if (action != null) Peer.Guard(action);
    }

    /// <summary>Runs and forgets what waited for the interface.</summary>
    public void ExecutePreparation()
    {
        var waiting = preparationActionLoadScene;
        preparationActionLoadScene = [];
        foreach (var action in waiting)
            if (action != null) Peer.Guard(action);
    }

    protected override void OnCreated()
    {
        if (!Peer.Claim(this)) Object.Remove();
    }
}
