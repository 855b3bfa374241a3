namespace Tidehold.Engine.Net;

/// <summary>
/// Replicates the object's transform; clients interpolate between snapshots. While it is
/// disabled on a client, something else moves the replica there.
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
    Interpolation interpolation;
    float lastDistance, snapTimer;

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
    public void Update()
    {
        if (snapTimer > 0 && (snapTimer -= Peer.Clock.Delta) <= 0) Follow(extrapolation: Vector3.Zero);
        if (!interpolation.IsOver) interpolation.Step(Object, Peer.Clock.Delta);
    }

    protected internal override void WriteState(NetWriter writer, bool isFull)
    {
        if (!isFull)
        {
            var pose = Pose;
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
        var before = snapshot.Position;
        snapshot = isFull ? NetPose.Read(reader) : snapshot.ReadDelta(reader);
        if (isFull || reader.Fault != null) return;
        var move = snapshot.Position - before;
        var length = move.Length();
        // A sudden move says nothing about the velocity: extrapolate no faster than before.
        if (Enabled) Follow(Turn.Unit(move) * (Math.Min(length, lastDistance) / Interval));
        lastDistance = length;
    }

    protected override void OnClientStarted() => hasSnapshot = true;

    /// <summary>
    /// A replica that was moved locally may be ahead of the last snapshot. The next one comes soon; if none does,
    /// the object stands still there.
    /// </summary>
    protected override void OnSwitched(bool isOn) => snapTimer = isOn && hasSnapshot && Peer.Network.Client != null ? Interval : 0;

    void Follow(Vector3 extrapolation)
    {
        snapTimer = 0;
        interpolation = new Interpolation(Object, snapshot, extrapolation, Interval * Slack);
        if (interpolation.Length <= TeleportDistance) return;
        interpolation.Step(Object, Interval * Slack);
        interpolation = default;
    }
}
