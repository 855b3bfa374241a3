using Tidehold.Engine.Content;
using Tidehold.Engine.Widgets;
using Tidehold.Game.Catalogue;
using Tidehold.Game.Simulation.Maps;

namespace Tidehold.Game.Tests.Ui;

/// <summary>The game's own screens, read once for all tests of a class.</summary>
public sealed class GameScreens
{
    public GameScreens()
    {
        var content = ContentFolder.Find();
        (Store, Catalogue, Map) = (new ScreenStore(content), new GameCatalogue(content), BattleMap.Read(content)!);
        content.ThrowIfWrong();
    }

    public ScreenStore Store { get; }
    public GameCatalogue Catalogue { get; }
    public BattleMap Map { get; }
}
