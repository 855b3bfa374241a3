/*
 * Holds the minimap's fixed markers by name, and a respawn timer for each camp. LayOut builds both
 * tables from the battle map for one viewing side; Set then changes a tower or Nexus by its name,
 * and Tick lets the timers set the opacity of the camps' markers. The names are the link to the
 * callers, so a change in how they are put together breaks Set and Timer without an error.
 */
using Tidehold.Engine.Widgets;
using Tidehold.Game.Simulation.Maps;

namespace Tidehold.Game.Ui.Match;

/// <summary>What stands still on the minimap: towers, Nexus and camps, by the names under which the server speaks of them.</summary>
sealed class MinimapMarkers(BattleMap map, MinimapSquare square, WidgetTemplate towerMarker, WidgetTemplate nexusMarker, WidgetTemplate campMarker)
{
    readonly Dictionary<string, Widget> objectInMinimap = [];
    readonly Dictionary<string, JungleRespawnTimer> timers = [];
    Fraction? laidOutFor;

    public IReadOnlyDictionary<string, Widget> Shown => objectInMinimap;

    /// <summary>
    /// Null for towers, Nexus and unknown names, as only AddCamp makes timers.
    /// </summary>
    public JungleRespawnTimer? Timer(string name) => timers.GetValueOrDefault(name);

    /// <summary>Puts everything where a side sees it. Asked again, it keeps what the markers show.</summary>
    public void LayOut(Fraction viewer)
    {
        // A repeated call would otherwise make fresh markers and lose health, visibility and
        // running camp countdowns. A change of side does start them anew.
        if (laidOutFor == viewer) return;
        laidOutFor = viewer;
        foreach (var marker in objectInMinimap.Values) marker.Remove();
        objectInMinimap.Clear();
        // The old timers hold markers that were just removed, so they go as well.
        timers.Clear();
        // A viewer of neither side has no direction for the map and gets an empty one.
        if (viewer is not (Fraction.Blue or Fraction.Red)) return;
        foreach (var side in new[] { Fraction.Blue, Fraction.Red })
        {
            var half = map.Of(side);
            foreach (var lane in half.Lanes)
                foreach (var tower in lane.Towers) Add(towerMarker, $"{side}{lane.Lane.Word()}TowerTier{tower.Tier}", tower.At, viewer, side);
            // The name is the side followed by the word, as in "BlueNexus".
            Add(nexusMarker, $"{side}Nexus", half.Base.Nexus.At, viewer, side);
            foreach (var camp in half.Camps) AddCamp(camp.Kind, side, camp.At, viewer);
            AddCamp(JungleCampSpawner.JungleType.Bird, side, half.BirdNest.At, viewer);
        }
        foreach (var camp in map.Once.Camps) AddCamp(camp.Kind, Fraction.Neutral, camp.At, viewer);
    }

    /// <summary>Shows how much of a tower or Nexus stands, or takes it off the map.</summary>
    public void Set(string name, bool isShowing, float maxHp, float currentHp)
    {
        // "All" is a command and not a marker: with isShowing and -1 for both health values it
        // shows every marker again and leaves the health bars as they are. With other values it
        // does nothing.
        if (name == "All")
        {
            if (!isShowing || maxHp != -1 || currentHp != -1) return;
            foreach (var marker in objectInMinimap.Values) marker.IsShown = true;
            return;
        }
        // Names that aren't laid out are ignored, which includes every name before the first
        // LayOut.
        if (!objectInMinimap.TryGetValue(name, out var known)) return;
        known.IsShown = isShowing;
        // With 1500 of 3000 the bar is half full. A maximum of 0 or less, or a negative current
        // value, leaves it unchanged and avoids dividing by zero.
        if (isShowing && maxHp > 0 && currentHp >= 0 && known.Find<Image>("Hp") is { } health) health.FillAmount = currentHp / maxHp;
    }

    /// <summary>One tick of all camps.</summary>
    public void Tick(int matchTick)
    {
        foreach (var timer in timers.Values) timer.Tick(matchTick);
    }

    void AddCamp(JungleCampSpawner.JungleType kind, Fraction side, Vector3 at, Fraction viewer)
    {
        var name = JungleCampSpawner.KeyOf(kind, side);
        // The camp's side is only in its name; passing Neutral here keeps Add from giving it the
        // foe's colour.
        var marker = Add(campMarker, name, at, viewer, Fraction.Neutral);
        var rhythm = map.CampRhythm[kind];
        timers[name] = new JungleRespawnTimer(marker, Ticks(rhythm.First), Ticks(rhythm.Again));
        if (PictureOf(kind) is not { } picture || marker.Find<Image>("face") is not { } face) return;
        face.Picture = picture;
        face.IsShown = true;
    }

    Widget Add(WidgetTemplate template, string name, Vector3 at, Fraction viewer, Fraction side)
    {
        var marker = template.Copy();
        marker.AnchoredPosition = square.ToMap(at, viewer);
        // Only a foe's bar is coloured; the own side's keeps the template's colour.
        if (marker.Find<Image>("Hp") is { } health && side != viewer && side != Fraction.Neutral) health.Color = SideColor.Foe;
        return objectInMinimap[name] = marker;
    }

    /// <summary>The monsters that a side fights for have faces; a common camp is a dot.</summary>
    static string? PictureOf(JungleCampSpawner.JungleType kind) => kind switch
    {
        JungleCampSpawner.JungleType.Boss => "map-boss",
        JungleCampSpawner.JungleType.Dragon => "map-dragon",
        JungleCampSpawner.JungleType.SmallDragon => "map-small-dragon",
        _ => null,
    };

    /// <summary>
    /// The cast drops a part of a tick, so 10.9 ticks become 10.
    /// </summary>
    static int Ticks(float seconds) => (int)(seconds * ConstantParameter.TickRate);
}
