using Tidehold.Engine.Content;
using Tidehold.Game.Simulation.Maps;

namespace Tidehold.Game.Tests.Simulation.Maps;

/// <summary>The real map, read and built once for all tests of a class.</summary>
public sealed class MapOnce
{
    public MapOnce()
    {
        var content = ContentFolder.Find();
        Map = BattleMap.Read(content)!;
        content.ThrowIfWrong();
        Ground = new MapGround(Map);
    }

    public BattleMap Map { get; }
    public MapGround Ground { get; }
}
