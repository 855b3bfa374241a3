/*
 * Runs the minimap's screen: it has the markers laid out and ticked, shows which part of the
 * ground the camera sees, and steers the camera while the map is held. OnCreated shows the screen,
 * makes the markers and starts their tick; LayOut then has to be called with a side before any
 * marker appears. Pointer events only store or drop the holder, and Update turns that into camera
 * movement. Zooming in switches this steering off.
 */
using Tidehold.Engine.Widgets;
using Tidehold.Game.Simulation.Maps;

namespace Tidehold.Game.Ui.Match;

/// <summary>The minimap: what stands on it, where the camera looks, and looking elsewhere by holding it.</summary>
public sealed class MinimapManager(BattleMap map) : Component, IUpdated
{
    const float Zoomed = 2;

    readonly Widget viewer = null!, miniMapForZoom = null!, zoomOutMiniMapBtn = null!, zoomInMiniMapBtn = null!;
    readonly Image miniMap = null!;
    readonly WidgetTemplate towerMarker = null!, nexusMarker = null!, campMarker = null!;

    Pointer? holder;

    public static MinimapManager? instance => Peer.Current.Find<MinimapManager>();

    public MinimapSquare Square { get; } = new(map.Minimap);

    /// <summary>The ground that icons stand on.</summary>
    public Widget rect { get; private set; } = null!;

    internal MinimapMarkers Markers { get; private set; } = null!;

    public bool isZoom { get; private set; }

    static Fraction Viewer => TideholdNetworkManager.instance.currentFraction;

    /// <summary>Turns the map so that the viewer's base is in the lower left, and puts everything on it.</summary>
    public void LayOut(Fraction side)
    {
        miniMap.Picture = $"minimap:{side}";
        Markers.LayOut(side);
        // Ticks at once so that the camps' opacity is right before the next regular tick.
        TickMarkers();
    }

    /// <summary>The markers of towers, Nexus and camps.</summary>
    public IReadOnlyDictionary<string, Widget> MarkersByName => Markers.Shown;

    public void OnZoomInMiniMap() => Zoom(isIn: true);
    public void OnZoomOutMiniMap() => Zoom(isIn: false);

    public void Update()
    {
        if (CameraController.instance is not { } camera) return;
        var shift = CameraShift(camera);
        // Reads the flag before it is set anew below, so the frame follows the map's hold one
        // update later.
        viewer.IsShown = camera.isOverridingByMiniMap || camera.isOverridingByScrolling;
        // Taking the shift off the camera's position gives the ground it looks at, which is what
        // the frame marks.
        viewer.AnchoredPosition = Square.ToFrame(camera.Object.Position - shift, Viewer);
        camera.isOverridingByMiniMap = holder is { IsDown: true } && !isZoom;
        if (!camera.isOverridingByMiniMap) return;
        // A finger may slide off the map while it is held, so the point is kept on it: (140, -3)
        // becomes (125, 0).
        var point = Vector2.Clamp(rect.FromScreen(holder!.Position), Vector2.Zero, new Vector2(MinimapSquare.Size));
        // The reverse of the frame's way: from the point on the map to the ground, then by the
        // shift to where the camera must stand.
        var goal = Square.ToWorld(point, Viewer) + shift + camera.GetCameraOffset();
        // While a skill moves the camera too, the skill's height wins and the map decides only the
        // other two axes.
        if (camera.isOverridingBySkill) goal.Y = camera.overrideOffset.Y;
        camera.overridePoint = CameraController.Approach(camera.overridePoint, goal);
    }

    protected override void OnCreated()
    {
        Peer.Install(this);
        // The screen comes before the markers, which are given the template fields, and before
        // rect's events are used.
        Screens.Current!.Show("match/minimap", this);
        Markers = new MinimapMarkers(map, Square, towerMarker, nexusMarker, campMarker);
        rect.Events.Down.Add(pointer => holder = pointer);
        rect.Events.Up.Add(_ => holder = null);
        Every(ConstantParameter.TickSeconds, TickMarkers);
    }

    /// <summary>
    /// Without the in-game controls the match counts as being at tick 0.
    /// </summary>
    void TickMarkers() => Markers.Tick(BtnControllerInGame.instance?.matchTimerTick ?? 0);

    void Zoom(bool isIn)
    {
        isZoom = isIn;
        miniMapForZoom.Scale = new Vector2(isIn ? Zoomed : 1);
        zoomOutMiniMapBtn.IsShown = isIn;
        zoomInMiniMapBtn.IsShown = !isIn;
    }

    /// <summary>From what the camera looks at to where it stands.</summary>
    static Vector3 CameraShift(CameraController camera) => camera.OffsetOf(Viewer) * camera.multiplierOffset;
}
