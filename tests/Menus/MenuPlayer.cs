using Tidehold.API;
using Tidehold.Game.Backend;
using Tidehold.Game.Ui.Front;
using Tidehold.Services;

namespace Tidehold.Menus.Tests;

/// <summary>A guest who stands in the main menu.</summary>
public sealed class MenuPlayer(TestBackend backend) : ShownClient(backend)
{
    public FaultyLine Line { get; } = new();

    public TDHUserProfile Profile => Peer.Run(() => TideholdBackEndManager.myUserProfile!);
    public BtnControllerMainMenu Menu => Peer.Find<BtnControllerMainMenu>()!;

    /// <summary>Asks the backend as this player, past his screens.</summary>
    public TestPlayer Api => new(Backend.Http, Peer.Run(TDHSession.GetSessionToken), Profile.userID!);

    public static async Task<MenuPlayer> Enter(TestBackend backend)
    {
        var player = new MenuPlayer(backend);
        player.Do(() => WebService.SendThrough(player.Line));
        await player.EnterMenu();
        await player.Until(() => backend.Get<ChatConnections>().IsListening(player.Profile.userID!));
        return player;
    }

    public Task Befriend(TestPlayer other) => other.Befriend(Api);

    public Task Sees(string words, ShownClient? other = null) => Until(() => Reads(words), other, $"the words '{words}'");

    /// <summary>Waits for the message that names the line's refusal, and closes it.</summary>
    public async Task IsRefused()
    {
        await Until(() => IsOpen("front/message"));
        Assert.Contains(FaultyLine.Reason, Text("errorText"));
        Strike(Key.Enter);
        Assert.False(IsOpen("front/message"));
    }
}
