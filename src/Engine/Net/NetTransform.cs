namespace Tidehold.Engine.Net;

/// <summary>
/// Replicates the object's transform; clients interpolate between snapshots. While it is
/// disabled on a client, something else moves the replica there.
/// </summary>
public sealed class NetTransform : NetComponent, IUpdated, ILateUpdated
{
    // Interpolation takes a little longer than the send interval, or the replica would stutter.
    const float Ease = 1.5f;

    /// <summary>Seconds between two snapshots.</summary>
    const float Interval = 0.1f;

    /// <summary>A longer move between two snapshots is a teleport and isn't interpolated.</summary>
    const float Jump = 6;

    NetPlace told;
    bool isTold, isMoving;
    double lastChange;
    Interpolation interpolation;
    float lastWay, snapTimer;

    NetPlace Place => new(Object.Position, Object.Rotation);

    /// <summary>Server: a repeated snapshot tells the replicas that the object has stopped.</summary>
    public void LateUpdate()
    {
        if (!isTold || Peer.Network.Server == null || Peer.Clock.Now < lastChange + Interval - 1e-4) return;
        var wasMoving = isMoving;
        isMoving = Place != told;
        if (!isMoving && !wasMoving) return;
        lastChange = Peer.Clock.Now;
        MarkDirty(1);
    }

    /// <summary>Client.</summary>
    public void Update()
    {
        if (snapTimer > 0 && (snapTimer -= Peer.Clock.Delta) <= 0) Follow(default);
        if (!interpolation.IsOver) interpolation.Step(Object, Peer.Clock.Delta);
    }

    protected internal override void WriteState(NetWriter writer, bool isFull)
    {
        if (!isFull)
        {
            var place = Place;
            place.WriteSince(told, writer);
            told = place;
            return;
        }
        if (!isTold) told = Place;
        isTold = true;
        told.Write(writer);
    }

    protected internal override void ReadState(NetReader reader, bool isFull)
    {
        var before = told.Position;
        told = isFull ? NetPlace.Read(reader) : told.ReadNext(reader);
        if (isFull || reader.Fault != null) return;
        var way = told.Position - before;
        var length = way.Length();
        // A sudden move says nothing about the velocity: extrapolate no faster than before.
        if (Enabled) Follow(Turn.Unit(way) * (Math.Min(length, lastWay) / Interval));
        lastWay = length;
    }

    protected override void OnClientStarted() => isTold = true;

    /// <summary>
    /// A replica that was moved locally may be ahead of the last snapshot. The next one comes soon; if none does,
    /// the object stands still there.
    /// </summary>
    protected override void OnSwitched(bool isOn) => snapTimer = isOn && isTold && Peer.Network.Client != null ? Interval : 0;

    void Follow(Vector3 speedBeyond)
    {
        snapTimer = 0;
        interpolation = new Interpolation(Object, told, speedBeyond, Interval * Ease);
        if (interpolation.Length <= Jump) return;
        interpolation.Step(Object, Interval * Ease);
        interpolation = default;
    }
}
