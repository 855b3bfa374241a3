using System.Numerics;

namespace Tidehold.Engine.Net;

/// <summary>
/// Moves the clients' copies as the object moves on the server, smoothly between the places that it hears of. While it is
/// disabled on a client, something else moves the copy there.
/// </summary>
public sealed class NetTransform : NetComponent, IUpdated, ILateUpdated
{
    // A copy takes a little longer to a new place than the next one takes to arrive, or it would stop and go.
    const float Ease = 1.5f;

    /// <summary>Seconds for which a copy goes on as it went when the next place is late.</summary>
    const float MostAhead = 0.3f;

    NetPlace told;
    double lastChange;
    bool isTold, isMoving;
    Vector3 from, to, velocity;
    float fromYaw, toYaw;
    float duration, elapsed, patience, lastLength;

    /// <summary>Seconds between two places.</summary>
    public float Interval { get; init; } = 0.1f;

    /// <summary>A way longer than this in one step is a jump, which the copy makes at once.</summary>
    public float Jump { get; init; } = 6;

    NetPlace Place => new(Object.Position, Object.Rotation);

    public void LateUpdate()
    {
        if (!isTold || Peer.Network.Server == null || Peer.Clock.Now < lastChange + Interval - 1e-4) return;
        // One more word tells the copies that the object has come to a stand.
        var wasMoving = isMoving;
        isMoving = Place != told;
        if (!isMoving && !wasMoving) return;
        lastChange = Peer.Clock.Now;
        MarkDirty(1);
    }

    public void Update()
    {
        if (Peer.Network.Client == null) return;
        if (patience > 0 && (patience -= Peer.Clock.Delta) <= 0) Follow(default);
        if (elapsed >= duration + (velocity == default ? 0 : MostAhead)) return;
        elapsed += Peer.Clock.Delta;
        var share = Math.Min(elapsed / duration, 1);
        var ahead = Math.Clamp(elapsed - duration, 0, MostAhead);
        Stand(Vector3.Lerp(from, to, share) + velocity * ahead, fromYaw + MathF.IEEERemainder(toYaw - fromYaw, 360) * share);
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
        // A leap says nothing about where it goes on: no faster than in the step before.
        var way = told.Position - before;
        var length = way.Length();
        if (Enabled) Follow(length > 0 ? way * (Math.Min(length, lastLength) / length / Interval) : default);
        lastLength = length;
    }

    protected override void OnClientStarted() => isTold = true;

    /// <summary>
    /// A copy that something else led meanwhile may be ahead of the last place told. The next one comes soon; if none does,
    /// the object stands still there.
    /// </summary>
    protected override void OnSwitched(bool isOn) => patience = isOn && isTold ? Interval : 0;

    void Follow(Vector3 speed)
    {
        patience = 0;
        velocity = speed;
        (from, fromYaw) = (Object.Position, Turn.YawOf(Object.Rotation));
        (to, toYaw) = (told.Position, told.Yaw);
        duration = Interval * Ease;
        elapsed = 0;
        if (Vector3.DistanceSquared(from, to) <= Jump * Jump) return;
        (elapsed, velocity) = (duration, default);
        Stand(to, toYaw);
    }

    void Stand(Vector3 position, float yaw)
    {
        Object.Position = position;
        Object.Rotation = Turn.Yaw(yaw);
    }
}
