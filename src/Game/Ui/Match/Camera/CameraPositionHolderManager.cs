/*
 * Flies the match camera for a spectator and shows who won once a Nexus has fallen. Update polls
 * each frame: it calls StartWatching when the client's match exists, then turns keys and wheel
 * into jumps, steps and zoom, and starts leaving when that match is gone. Moves write both the
 * rig's position and its overridePoint, so that the two agree whichever is read next. After
 * ShowEnd has set isLockPermanant, Update ignores input but still checks whether the match is
 * gone.
 */
using Tidehold.Engine.Views;
using Tidehold.Engine.Widgets;
using Tidehold.Game.Simulation.Maps;

namespace Tidehold.Game.Ui.Match;

/// <summary>The observer's free camera, and his way out once the match is gone. It is idle for those who play.</summary>
public sealed class CameraPositionHolderManager(BattleMap map) : MatchPanel("match/observer"), IUpdated
{
    const float Speed = 10, DegreesPerWheelStep = 5;

    /// <summary>Beyond these the ground that is drawn ends, or a hero fills the picture.</summary>
    const float NarrowestView = 16, WidestView = 51;

    readonly Widget keyHints = null!, outcome = null!;
    readonly Text viewpointName = null!, winnerText = null!;

    /// <summary>
    /// Screens that ToggleUILayer hid; while it holds any, the interface counts as off.
    /// </summary>
    readonly List<Screen> hidden = [];
    int viewpoint = -1;
    bool isWatching, isLeaving;

    public static CameraPositionHolderManager? instance => Peer.Current.Find<CameraPositionHolderManager>();

    /// <summary>The camera stays on the fallen Nexus.</summary>
    public bool isLockPermanant { get; private set; }

    Func<bool> IsMapPainted => Peer.State<DisplayState>().IsMapPainted;
    static CameraController Rig => CameraController.instance!;

    public void Update()
    {
        if (!isWatching && TideholdNetworkManager.instance.isSpectating && GameplayManager.clientInstance != null) StartWatching();
        if (!isWatching) return;
        if (GameplayManager.clientInstance == null) Leave();
        if (isLockPermanant || CameraController.instance == null) return;
        var input = Input.Current;
        if (input.WasPressed(Key.Space)) MoveToPosition();
        if (input.WasPressed(Key.H)) ToggleUILayer();
        ZoomIn(input.Wheel * DegreesPerWheelStep);
        MoveSpectator(new Vector2(input.Axis("Horizontal"), input.Axis("Vertical")));
    }

    public void MoveToPosition()
    {
        // The index starts at -1, so the first call lands on 0; with three viewpoints it goes on
        // to 1, 2 and 0 again.
        viewpoint = (viewpoint + 1) % map.Viewpoints.Length;
        viewpointName.Value = map.Viewpoints[viewpoint].Name;
        if (CameraController.instance == null) return;
        Rig.Object.Position = Rig.overridePoint = map.Viewpoints[viewpoint].At + Rig.offsetBlue;
        Rig.Object.Forward = -Rig.offsetBlue;
    }

    /// <summary>Everything else goes, and the picture stays on the Nexus that fell.</summary>
    public void ShowEnd(Fraction winner)
    {
        isLockPermanant = true;
        MatchInterface.Clear(Object);
        winnerText.Value = $"{winner} wins";
        winnerText.Color = SideColor.Of(winner, Fraction.Blue);
        (keyHints.IsShown, outcome.IsShown) = (false, true);
        Open();
    }

    public void StartWatching()
    {
        isWatching = true;
        BtnControllerInGame.instance?.SetUpForObserver();
        // If ShowEnd came first, the panel is open already and the camera must stay on the Nexus.
        if (isLockPermanant) return;
        MoveToPosition();
        Open();
        if (!IsMapPainted()) Run(CoverUntilMapIsPainted());
    }

    protected override void OnCreated()
    {
        Peer.Install(this);
        base.OnCreated();
    }

    /// <summary>An observer comes without the players' loading screen, which waits for the same.</summary>
    IEnumerator<Wait> CoverUntilMapIsPainted()
    {
        LoadingWaitingCanvas.ShowLoading("Loading the Battlefield...");
        yield return Wait.Until(IsMapPainted);
        LoadingWaitingCanvas.HideLoading();
    }

    void MoveSpectator(Vector2 input)
    {
        // The input turns with the camera and is then flattened, so a slanted view shortens its
        // upright part: seen along the offset (0, 22, -17.5) it keeps 22 / 28.1, about 7.8 of 10
        // units a second, while sideways keeps all 10.
        var step = Vector3.Transform(new Vector3(input, 0), Rig.Object.Rotation) with { Y = 0 } * (Speed * Peer.Clock.Delta);
        // While the minimap leads, its point counts and the keys' step is dropped.
        var place = Rig.isOverridingByMiniMap ? Rig.overridePoint : Rig.Object.Position + step;
        Rig.Object.Position = Rig.overridePoint = Rig.WithinMap(place with { Y = Rig.LedHeight });
    }

    static void ZoomIn(float degrees)
    {
        foreach (var camera in Rig.cam) camera.FieldOfView = Math.Clamp(camera.FieldOfView + degrees, NarrowestView, WidestView);
    }

    void ToggleUILayer()
    {
        var wasHidden = hidden.Count > 0;
        // Only screens shown now are remembered, so those hidden before stay hidden when the rest
        // come back.
        if (!wasHidden) hidden.AddRange(MatchInterface.ScreensOf(Object).Where(static screen => screen.IsShown));
        foreach (var screen in hidden) screen.IsShown = wasHidden;
        if (wasHidden) hidden.Clear();
    }

    /// <summary>The room is gone, or the server.</summary>
    void Leave()
    {
        // Update comes here every frame once the match is gone, but the unloading must start only
        // once.
        if (isLeaving) return;
        isLeaving = true;
        TideholdNetworkManager.instance.Run(MatchResultManager.UnloadingRoutine());
    }
}
