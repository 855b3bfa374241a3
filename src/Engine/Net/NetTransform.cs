namespace Tidehold.Engine.Net;

/// <summary>
/// Replicates the object's transform; clients interpolate between snapshots, but for its owner, who moves his replica himself.
/// For as long as server and clients carry the object along the same way, each on its own, they disable it: then nothing is sent,
/// and what arrives meanwhile waits for the end.
/// </summary>
public sealed class NetTransform : NetComponent, IUpdated, ILateUpdated
{
    // Interpolation takes a little longer than the send interval, or the replica would stutter.
    const float Slack = 1.5f;

    /// <summary>Seconds between two snapshots.</summary>
    const float Interval = 0.1f;

    /// <summary>A longer move between two snapshots is a teleport and isn't interpolated.</summary>
    const float TeleportDistance = 6;

    const double Tolerance = 1e-4;

    NetPose snapshot;
    bool hasSnapshot, isMoving;
    double lastChange;

    /// <summary>Client: a snapshot that came while this was disabled.</summary>
    bool hasNews;
    Interpolation interpolation;
    float lastDistance;

    NetPose Pose => new(Object.Position, Object.Rotation);

    /// <summary>Server: a repeated snapshot tells the replicas that the object has stopped.</summary>
    public void LateUpdate()
    {
        if (!hasSnapshot || Peer.Network.Server == null || Peer.Clock.Now < lastChange + Interval - Tolerance) return;
        var wasMoving = isMoving;
        isMoving = Pose != snapshot;
        if (!isMoving && !wasMoving) return;
        lastChange = Peer.Clock.Now;
        MarkDirty(1);
    }

    /// <summary>Client.</summary>
    public void Update() => interpolation.Step(Object, Peer.Clock.Delta);

    protected internal override void WriteState(NetWriter writer, bool isFull)
    {
        if (!isFull)
        {
            // It may have been disabled since the change was noted.
            var pose = Enabled ? Pose : snapshot;
            pose.WriteDelta(snapshot, writer);
            snapshot = pose;
            return;
        }
        if (!hasSnapshot) snapshot = Pose;
        hasSnapshot = true;
        snapshot.Write(writer);
    }

    protected internal override void ReadState(NetReader reader, bool isFull)
    {
        var before = snapshot;
        snapshot = isFull ? NetPose.Read(reader) : snapshot.ReadDelta(reader);
        if (isFull || reader.Fault != null) return;
        hasNews |= snapshot != before;
        if (interpolation.IsOvertaken(Object)) lastDistance = 0;
        var move = snapshot.Position - before.Position;
        var length = move.Length();
        // A sudden move says nothing about the velocity: extrapolate no faster than before.
        if (Enabled) Follow(Turn.Unit(move) * (Math.Min(length, lastDistance) / Interval));
        lastDistance = length;
    }

    protected override void OnClientStarted() => hasSnapshot = true;

    protected override void OnAuthorityGained() => interpolation = default;

    /// <summary>The replica may be ahead of the last snapshot.</summary>
    protected override void OnAuthorityLost() => Follow(extrapolation: Vector3.Zero);

    protected override void OnSwitched(bool isOn)
    {
        if (isOn && hasNews) Follow(extrapolation: Vector3.Zero);
        hasNews = false;
    }

    void Follow(Vector3 extrapolation)
    {
        if (IsMine) return;
        interpolation = new Interpolation(Object, snapshot, extrapolation, Interval * Slack);
        if (interpolation.Length <= TeleportDistance) return;
        interpolation.Step(Object, Interval * Slack);
        interpolation = default;
    }
}
