using Tidehold.Game.Ui.Match;
using Tidehold.Model;
using static Tidehold.Game.Simulation.ConstantParameter;

namespace Tidehold.Game.Net;

/// <summary>
/// A player's control of a hero. The owner's replica reads input, predicts movement and sends commands; the server decides; other
/// players' replicas show it.
/// </summary>
public sealed partial class PlayerControllerTidehold : NetComponent, IUpdated
{
    const ulong OwnerUserIDBit = 1;
    const float TurnSpeed = 18;

    /// <summary>Seconds that the client tick has not counted yet.</summary>
    float now;

    bool isInitialized;

    public HeroBase? hero
    {
        get => field.Live();
        set;
    }

    /// <summary>The player's name, as it stands over the hero.</summary>
    public string playerText = "";

    /// <summary>Owner: the camera that follows the hero.</summary>
    public CameraController? camCon
    {
        get => field.Live();
        set;
    }

    /// <summary>Owner: shows whom the hero attacks.</summary>
    public AttackIndicatorDisplayer? attackIndicatorDisplayer;

    /// <summary>Client: the player's own controller.</summary>
    public static PlayerControllerTidehold? instance => Peer.Current.Find<PlayerControllerTidehold>();

    /// <summary>The user id of the player whose hero this is, on every peer.</summary>
    public string? ownerUserID
    {
        get;
        set
        {
            if (value == field) return;
            field = value;
            MarkDirty(OwnerUserIDBit);
        }
    } = "";

    /// <summary>Server: the player object of whoever owns the hero; null while he is away.</summary>
    public PlayerTidehold? ownerPlayerTidehold => Owner is { } owner ? TideholdNetworkManager.instance.players.GetValueOrDefault(owner.Id) : null;

    /// <summary>Server: the owner's profile.</summary>
    public TDHUserProfile? GetProfile() => TideholdNetworkManager.instance.allPlayerProfile.GetValueOrDefault(ownerUserID ?? "");

    GameplayManager? Match => hero is { } unit ? GameplayManager.GetGameplayByID(unit.gameRoomID) : null;

    /// <summary>The red side looks at the map from the other end.</summary>
    float ViewSign => hero?.fraction == Fraction.Red ? -1 : 1;

    static bool IsClient => TideholdNetworkManager.instance.isClient;

    public void Update()
    {
        if (hero is not { } unit) return;
        // Replicas of other players' heroes turn as the server's do.
        if (!IsClient || IsMine) Object.Rotation = Quaternion.Slerp(Object.Rotation, unit.lookRot, Math.Min(Peer.Clock.Delta * TurnSpeed, 1));
        if (IsClient && IsMine) Steer(unit);
        Prediction?.DropPathIfStopped();
        if (isSummonMiniBoss) unit.lookRot = Turn.Along(aoeMiniBossAlertPos - Object.Position, unit.lookRot);
        if (IsClient) UpdateClientTick();
    }

    protected override void OnCreated() => hero ??= Object.Get<HeroBase>();

    protected override void OnStart()
    {
        timeStart = Peer.Clock.Now;
        if (!IsClient || !IsMine) return;
        AssignOutlineToHero();
        OnInterface(Bind);
    }

    protected override void OnDestroyed() => Unbind();

    protected override void OnAuthorityGained()
    {
        Peer.Install(this);
        if (isInitialized)
        {
            OnInterface(Bind);
            return;
        }
        isInitialized = true;
        CmdRequestPlayerName();
        CmdRequestGold();
        CmdRequestSetMiniMap();
    }

    protected override void OnAuthorityLost() => Unbind();

    protected override void OnClientStarted()
    {
        GameplayManager.clientInstance?.allPlayers.Add(this);
        if (isInitialized) return;
        isInitialized = true;
        CmdRequestPlayerName();
    }

    protected override void WriteState(NetWriter writer, bool isFull)
    {
        if (!isFull) writer.Write(DirtyBits);
        if (isFull || (DirtyBits & OwnerUserIDBit) != 0) writer.Write(ownerUserID);
    }

    protected override void ReadState(NetReader reader, bool isFull)
    {
        if (isFull || (reader.ReadUInt64() & OwnerUserIDBit) != 0) ownerUserID = reader.ReadString();
    }

    /// <summary>Owner, each frame: walks, attacks and aims.</summary>
    void Steer(HeroBase unit)
    {
        if (GameplayManager.clientInstance is not { } match) return;
        if (match.gameState == GameplayManager.GameState.End)
        {
            if (isBound) OnSetEndGame();
            return;
        }
        FollowWithCamera(unit);
        if (match.clientGameTick == 0 || Hud is not { } hud) return;

        var direction = Turn.Unit(MovementInput() * ViewSign);
        manualInput = direction != Vector3.Zero;
        var isMoving = !waitForRespond && WalkOrAttack(unit, direction);
        unit.anim?.Set(ActionNames.IsMoving, isMoving);
        AimAll(hud, unit);
        if (attackIndicatorDisplayer?.targetEntity == null) hud.SetTargetedUI(null);
    }

    /// <summary>True when the hero walks, by hand or after its target.</summary>
    bool WalkOrAttack(HeroBase unit, Vector3 direction)
    {
        var isMoving = false;
        if (manualInput && noMoveCommandTime <= 0)
        {
            // The lock after a swing begins at its end, also for those who walk by then.
            if (attackBool || hasLeftSwing) BreakOffAttack(unit);
            isMoving = Prediction?.Walk(direction) == true;
        }
        KeepAttacking(unit);
        if (attackBool && noCommandTime <= 0) isMoving |= AutomaticFunction(unit);
        return isMoving;
    }

    void FollowWithCamera(HeroBase unit)
    {
        if (camCon == null && CameraController.instance is { } camera)
        {
            camCon = camera;
            camera.target = Object;
        }
        camCon?.fraction = unit.fraction;
    }

    /// <summary>Counts the lock-outs down. A slow machine has several ticks in one frame.</summary>
    void UpdateClientTick()
    {
        for (now += Peer.Clock.Delta; now >= TickSeconds; now -= TickSeconds)
        {
            noMoveCommandTime = Math.Max(noMoveCommandTime - 1, 0);
            noCommandTime = Math.Max(noCommandTime - 1, 0);
        }
    }

    /// <summary>The stick on the screen and the keys, together.</summary>
    static Vector3 MovementInput()
    {
        var stick = InputJoystickTidehold.GetAxis("Movement");
        var input = Input.Current;
        return new Vector3(stick.X + input.Axis("Horizontal"), 0, stick.Y + input.Axis("Vertical"));
    }
}
