namespace Tidehold.Engine;

/// <summary>The steps that systems added to a peer's frame, by phase, in the order of addition.</summary>
sealed class FrameSteps
{
    readonly List<Action>[] steps = [.. Enum.GetValues<FramePhase>().Select(_ => new List<Action>())];

    public void Add(FramePhase phase, Action step) => steps[(int)phase].Add(step);

    public void Run(FramePhase phase, Peer peer)
    {
        var list = steps[(int)phase];
        for (var i = 0; i < list.Count; i++) peer.Guard(list[i]);
    }
}
