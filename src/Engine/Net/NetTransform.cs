namespace Tidehold.Engine.Net;

/// <summary>
/// Moves the clients' copies as the object moves on the server, smoothly between the places that it hears of. While it is
/// disabled on a client, something else moves the copy there.
/// </summary>
public sealed class NetTransform : NetComponent, IUpdated, ILateUpdated
{
    // A copy takes a little longer to a new place than the next one takes to arrive, or it would stop and go.
    const float Ease = 1.5f;

    /// <summary>Seconds between two places.</summary>
    const float Interval = 0.1f;

    /// <summary>A way longer than this in one step is a jump, which the copy makes at once.</summary>
    const float Jump = 6;

    NetPlace told;
    bool isTold, isMoving;
    double lastChange;
    Ride ride;
    float lastWay, patience;

    NetPlace Place => new(Object.Position, Object.Rotation);

    /// <summary>Server: one more word than there are places tells the copies that the object has come to a stand.</summary>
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
        if (patience > 0 && (patience -= Peer.Clock.Delta) <= 0) Follow(default);
        if (!ride.IsOver) ride.Step(Object, Peer.Clock.Delta);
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
        // A leap says nothing about how it goes on: no faster than in the step before.
        if (Enabled) Follow(Turn.Unit(way) * (Math.Min(length, lastWay) / Interval));
        lastWay = length;
    }

    protected override void OnClientStarted() => isTold = true;

    /// <summary>
    /// A copy that something else led meanwhile may be ahead of the last place told. The next one comes soon; if none does,
    /// the object stands still there.
    /// </summary>
    protected override void OnSwitched(bool isOn) => patience = isOn && isTold && Peer.Network.Client != null ? Interval : 0;

    void Follow(Vector3 speedBeyond)
    {
        patience = 0;
        ride = new Ride(Object, told, speedBeyond, Interval * Ease);
        if (ride.Length <= Jump) return;
        ride.Step(Object, Interval * Ease);
        ride = default;
    }
}
