/*
 * Prepares what the menu samples share: a backend manager, the logged-in profile of Marlin and the
 * ten players of a match. Open puts these together in a fixed order and returns the main menu's
 * controller, on which callers then act.
 */
using Tidehold.API;
using Tidehold.Game.Backend;
using Tidehold.Game.Net;
using Tidehold.Game.Ui.Front;
using Tidehold.Model;

namespace Tidehold.Samples.Front;

/// <summary>The menu's scene with a player who is logged in, and a backend of example data.</summary>
public static class SampleMenu
{
    /// <summary>
    /// The name is also the user id, which lets SampleBackend find a player's row from a request.
    /// </summary>
    public static TDHUserProfile Player(string name, int icon, int mmr) => new() { userID = name, name = name, icon = icon, mmr = mmr, level = "14" };

    public static TideholdBackEndManager Facade(SampleStage stage) =>
        TideholdBackEndManager.Create(stage.Peer, new BackendOptions("http://127.0.0.1:1"), stage.Data.Catalogue);

    public static BtnControllerMainMenu Open(SampleStage stage)
    {
        var facade = Facade(stage);
        // Must come before the two requests below, so that they are answered from example data and
        // not sent to the facade's address.
        WebService.SendThrough(new SampleBackend(stage.Data.Catalogue));
        facade.Run(facade.GetAllHero());
        facade.Run(facade.GetAllItem());
        TideholdBackEndManager.myUserProfile = SampleBackend.Profile("Marlin");
        return FrontScenes.BuildMainMenu(stage.Scene);
    }

    /// <summary>The ten of a match; the first is the viewer.</summary>
    public static List<BasicPlayerInfo> Match()
    {
        (string Name, string Hero, string Spell, int Icon)[] players =
        [
            ("Marlin", "Tazia", "Execute", 9), ("Nix", "Yano", "Flicker", 10), ("Pip", "Axolt", "Heal", 1), ("Sola", "Derade", "Roar", 5), ("Tarn", "Orca", "Sprint", 0),
            ("Grumm", "Bullock", "Purify", 3), ("Coral", "Zezi", "Fire Ball", 2), ("Brine", "Yano", "Thunder Calling", 10), ("Wade", "Derade", "Flicker", 5), ("Finn", "Orca", "Sprint", 8),
        ];
        // The place i is the number by which RoadSamples names a player in its events, so
        // reordering the rows changes who is ready or picks. The first five are blue and the rest
        // red: Tarn, at 4, is blue and Grumm, at 5, is red.
        return [.. players.Select(static (one, i) =>
            new BasicPlayerInfo(i, one.Name, one.Name, (byte)(i < 5 ? Fraction.Blue : Fraction.Red), one.Hero, [], one.Spell, one.Icon))];
    }
}
