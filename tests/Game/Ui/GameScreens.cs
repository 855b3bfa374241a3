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
        (Store, Data) = (new ScreenStore(content), new GameData(content));
        content.ThrowIfWrong();
    }

    public ScreenStore Store { get; }
    public GameData Data { get; }
    public GameCatalogue Catalogue => Data.Catalogue;
    public BattleMap Map => Data.Map;
}
