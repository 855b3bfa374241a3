/*
 * Holds the battlefield as read from JSON, where one half is written out and the other computed.
 * Read loads the record, then checks the order of the lanes, the links between bushes and the
 * rhythm of each camp; a failed check is reported, but the map is still returned.
 */
using System.Text.Json.Serialization;
using Tidehold.Engine.Content;

namespace Tidehold.Game.Simulation.Maps;

/// <summary>The battlefield as its designer wrote it, with Red's half made out of Blue's.</summary>
public sealed record BattleMap(
    Vector2 Centre,
    float UnitRadius,
    MapRectangle Scenery,
    MapHalf Half,
    MapMiddle Once,
    Dictionary<JungleCampSpawner.JungleType, MapRhythm> CampRhythm,
    MapRhythm HealStoneRhythm,
    MapMinimap Minimap,
    MapViewpoint[] Viewpoints)
{
    const string File = "maps/tidehold.json";

    [JsonIgnore] public MapHalf Blue => Half;

    /// <summary>
    /// Computed once at construction: with Centre (50, 50), a point (10, 20) of Blue lies at (90,
    /// 80) here.
    /// </summary>
    [JsonIgnore] public MapHalf Red { get; } = Half.Turned(new HalfTurn(Centre));

    /// <summary>Reads the map; what is wrong in it is told to the content folder.</summary>
    public static BattleMap? Read(ContentFolder content)
    {
        var map = content.Read<BattleMap>(File);
        if (map == null) return null;

        var lanes = map.Half.Lanes.Select(lane => lane.Lane);
        if (!lanes.SequenceEqual(Enum.GetValues<LaneType>())) content.Report(File, "half.lanes", "are top, middle and bottom, in this order");

        // A repeated id would throw here, since ToDictionary takes no duplicate keys.
        var bushes = map.Half.Bushes.ToDictionary(bush => bush.Id);
        foreach (var bush in map.Half.Bushes)
            if (bush.Connected is { } other && bushes.GetValueOrDefault(other)?.Connected != bush.Id)
                content.Report(File, $"half.bushes.{bush.Id}.connected", $"'{other}' is no bush that is connected back");

        foreach (var camp in map.Half.Camps.Concat(map.Once.Camps))
            if (!map.CampRhythm.ContainsKey(camp.Kind)) content.Report(File, "campRhythm", $"says nothing of {camp.Kind}");
        return map;
    }

    /// <summary>
    /// Neutral gets Blue's half as well.
    /// </summary>
    public MapHalf Of(Fraction side) => side == Fraction.Red ? Red : Blue;
}
