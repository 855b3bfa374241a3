using Tidehold.Engine.Content;
using Tidehold.Game.Catalogue;
using Tidehold.Game.Simulation.Maps;

namespace Tidehold.Game;

/// <summary>All that the game's rules need from content. It is read once and never changes: all peers of a process share it.</summary>
public sealed class GameData
{
    public GameData(ContentFolder content)
    {
        Catalogue = new GameCatalogue(content);
        Units = new UnitCatalogue(content);
        var map = BattleMap.Read(content);
        HeroTemplates.Check(content, Catalogue);
        content.ThrowIfWrong();
        Map = map!;
        Heroes = new HeroTemplates(Catalogue, Units);
        Battlefield = new BattlefieldBuilder(Map, new MapGround(Map), new BattlefieldTemplates(Units), Units.Waves!);
    }

    public GameCatalogue Catalogue { get; }
    public UnitCatalogue Units { get; }
    public BattleMap Map { get; }
    public HeroTemplates Heroes { get; }
    public BattlefieldBuilder Battlefield { get; }
}
