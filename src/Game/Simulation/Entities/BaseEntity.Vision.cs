using Tidehold.Engine.Ground;

namespace Tidehold.Game.Simulation;

/// <summary>Which side sees the entity.</summary>
public partial class BaseEntity
{
    /// <summary>Server: what bushes and invisibility leave each side to see.</summary>
    public bool isSeenBlueServer, isSeenRedServer;

    /// <summary>Client: the player sees the entity now.</summary>
    public bool isSeen;

    bool isInVision;
    uint visionId;

    protected Vector2 GroundPosition => Object.Position.OnGround();

    /// <summary>Enters the entity into its match's vision with the next turn of the action queue.</summary>
    public virtual void RegisterVision()
    {
        if (model == null) return;
        // The id is taken now: a corpse that a returning client meets may be forgotten before the queue runs.
        (isInVision, visionId) = (true, netController?.NetId ?? 0);
        var position = GroundPosition;
        ThreadInvoker.instance.EnqueueVisionCommandToQueueAction(() =>
            Vision?.AddToVision(VisionRecord(VisionData.Registered, position)));
    }

    /// <summary>Hides the entity from a side, or shows it again unless it is invisible. Neutral means both sides.</summary>
    public void SetHiddenFromBush(bool v, Fraction fromFraction)
    {
        if (!v && IsHeldInvisible) return;
        SetSeen(fromFraction, !v);
    }

    public void SetInvisibilityFromOpponent(bool v, Fraction fromFraction) => SetSeen(fromFraction, !v);

    /// <summary>Hides the entity from the side that faces the given one.</summary>
    public void SetHiddenFromVisionInBush(bool v, Fraction sendFraction)
    {
        if (!v && IsHeldInvisible) return;
        SetSeen(sendFraction.Opponent(), !v);
    }

    public void SetHiddenFromVisionInBushAccordingToFraction(bool v, Fraction fraction)
    {
        var isForeign = fraction != this.fraction && this.fraction != Fraction.Neutral;
        SetHiddenFromBush(v != isForeign, fraction);
    }

    protected GameVision? Vision => VisionThread.instance?.Games(gameRoomID);

    protected VisionData VisionRecord(byte kind, Vector2 position, bool isIgnore = false) =>
        new(netController?.NetId ?? 0, kind, position, fraction, isIgnore);

    bool IsHeldInvisible => this is LivingEntity { IsInvisibility: true };

    void SetSeen(Fraction by, bool value)
    {
        if (by is Fraction.Blue or Fraction.Neutral) isSeenBlueServer = value;
        if (by is Fraction.Red or Fraction.Neutral) isSeenRedServer = value;
    }

    void ForgetVision()
    {
        if (!isInVision || VisionThread.instance == null) return;
        isInVision = false;
        var gone = new VisionData(visionId, VisionData.Updated, GroundPosition, fraction, isIgnore: false);
        ThreadInvoker.instance.EnqueueVisionCommandToQueueAction(() => Vision?.RemoveFromVision(gone));
    }
}
