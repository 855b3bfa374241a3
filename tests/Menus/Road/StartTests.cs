/*
 * Drives a client through the intro, the start screen, guest and e-mail log-in and the first menu,
 * and checks both what the screens show and what is left in the secret store or the data folder.
 * The backend is shared by the tests through the class fixture, while clients, stores and folders
 * are made anew in each test. Where a second start matters, two clients are given the same
 * MemorySecretStore, which is the sole link between them. Tests of the log-in go through AtLogin
 * first, since keys pressed before the guest button shows would be lost on them.
 */
using System.Net.Http.Json;
using Tidehold.API;
using Tidehold.Engine.Storage;
using Tidehold.Engine.Widgets;
using Tidehold.Game.Backend;
using Tidehold.Game.Catalogue;
using Tidehold.Game.Net;

namespace Tidehold.Menus.Tests;

/// <summary>Intro, start-up, log-in, and what is kept from one start to the next.</summary>
public sealed class StartTests(SharedBackend shared) : IClassFixture<SharedBackend>
{
    /// <summary>
    /// The tests plant, read and delete the guest's token under this key, so it has to be the one
    /// the log-in uses. With another key a planted token would go unnoticed.
    /// </summary>
    const string TokenKey = "GuestSessionTokenKey";

    [Theory]
    [InlineData(Key.Escape)]
    [InlineData(Key.Backspace)]
    public void A_key_skips_the_intro(Key key)
    {
        using var client = new ShownClient(shared.Backend);
        client.Do(() => client.Peer.Scenes.Load(SceneNames.Intro));
        client.Wait(1);
        // The holder has to be hidden before the key is pressed, or the check after it would prove
        // nothing about the key.
        Assert.False(client.IsSeen("loadingHolder"));
        client.Strike(key);
        Assert.True(client.IsSeen("loadingHolder") && !client.IsOpen("front/intro"));
    }

    [Fact]
    public async Task A_backend_that_is_away_costs_the_guest_nothing_and_allows_another_try()
    {
        var secrets = new MemorySecretStore();
        secrets.Write(TokenKey, "the only key");
        // Nothing in this test listens on the port, so the log-in finds no backend behind the
        // address.
        using var client = new ShownClient(shared.Backend, secrets: secrets, options: new BackendOptions($"http://127.0.0.1:{FreePort.Find()}") { EnableServiceDiscovery = true });
        client.Do(() => client.Peer.Scenes.Load(SceneNames.Start));
        // In the second round the message has to be there again after Enter has answered the first
        // one.
        for (var tries = 0; tries < 2; tries++)
        {
            await client.Until(() => client.IsOpen("front/message"));
            Assert.StartsWith("The game's backend can't be reached", client.Text("errorText"));
            client.Strike(Key.Enter);
        }

        string? reason = null;
        // The failed callback marks the moment when this try is over. A token read before that
        // could still be about to be deleted.
        client.Do(() => client.Facade.Run(client.Facade.LoginAsGuest(successfulCallback: null, why => reason = why)));
        await client.Until(() => reason != null);
        Assert.Equal("the only key", secrets.Read(TokenKey));
    }

    [Fact]
    public async Task A_refused_token_is_dropped_and_the_next_try_signs_up()
    {
        var secrets = new MemorySecretStore();
        secrets.Write(TokenKey, "unknown");
        using var client = await AtLogin(new ShownClient(shared.Backend, secrets: secrets));
        client.Strike(Key.Enter);
        await client.Until(() => client.IsOpen("front/message"));
        // The token is gone as soon as the message shows, so a client closed at this point would
        // not offer it again.
        Assert.Null(secrets.Read(TokenKey));

        // One Enter answers the message, the next one logs in again, now without a token.
        client.Strike(Key.Enter);
        client.Strike(Key.Enter);
        await client.Until(() => client.IsOpen("front/menu") && !client.IsOpen("front/wait"));
        Assert.True(client.Reads(client.Name));
    }

    [Fact]
    public async Task A_wrong_password_and_a_missing_browser_get_messages()
    {
        using var client = await AtLogin(new ShownClient(shared.Backend));
        client.Click("arrow");
        client.Type("nobody");
        // Typed at once, the first letter comes before Tab is let go.
        client.Hold(Key.Tab);
        client.Type("wrong");
        client.LetGo(Key.Tab);
        Assert.Equal(("nobody", "wrong"), Typed());
        client.ClickOn("Password");
        // The click on the field makes the new text replace the old one: the result is "wrong
        // password", not "wrongwrong password".
        client.Type("wrong password");
        Assert.Equal(("nobody", "wrong password"), Typed());
        client.Strike(Key.Enter);
        await client.Until(() => client.IsOpen("front/message"));
        client.Strike(Key.Enter);

        client.ClickOn("Create account");
        await client.Until(() => client.IsOpen("front/message"));
        // Without a browser the message itself has to carry the address of the page, at its very
        // end.
        Assert.EndsWith($"{shared.Backend.Url}/registration", client.Text("errorText"));

        (string, string) Typed() => (client.Widget<TextInput>("email").Value, client.Widget<TextInput>("password").Value);
    }

    [Fact]
    public async Task A_blank_after_the_name_does_no_harm_and_the_name_is_there_the_next_time()
    {
        await shared.Backend.Page("/registration", ("name", "Marlin"), ("email", "marlin@harbour.net"), ("password", "tides & tales"));
        var secrets = new MemorySecretStore();
        using (var client = await AtLogin(new ShownClient(shared.Backend, secrets: secrets)))
        {
            client.Click("arrow");
            // Differs from the account's name "Marlin" by a small letter and a trailing blank. The
            // log-in accepts both, and the next start offers "marlin": the text as typed, less the
            // blank.
            client.Type("marlin ");
            await LogIn(client);
        }

        using var later = await AtLogin(new ShownClient(shared.Backend, secrets: secrets));
        later.Click("arrow");
        Assert.Equal("marlin", later.Widget<TextInput>("email").Value);
        // Somebody else would write his own name in its place.
        later.Type("email", "Marlin");
        // Typing replaces the remembered name, or the field would now hold "marlinMarlin".
        Assert.Equal("Marlin", later.Widget<TextInput>("email").Value);
        await LogIn(later);

        static async Task LogIn(ShownClient client)
        {
            client.Type("password", "tides & tales");
            client.Strike(Key.Enter);
            await client.Until(() => client.IsOpen("front/menu") && !client.IsOpen("front/wait"));
            Assert.Equal("Marlin", client.Name);
        }
    }

    [Fact]
    public async Task A_malformed_connection_text_gets_a_message_and_no_overlay()
    {
        using var client = new ShownClient(shared.Backend);
        await client.EnterMenu();
        // Comes after EnterMenu because the handler gives the same ticket to every request, and a
        // log-in could not work with that.
        client.Do(() => WebService.SendThrough(new OngoingMatchAt("nowhere")));
        await client.Until(() => client.IsOpen("front/message"));
        Assert.StartsWith("The game server can't be found", client.Text("errorText"));
        Assert.False(client.IsOpen("front/wait") || client.Facade.IsInMatch);
    }

    [Fact]
    public async Task A_saved_build_is_in_the_file_and_is_dropped_for_another_user()
    {
        var folder = Directory.CreateTempSubdirectory("builds");
        using var client = new ShownClient(shared.Backend, options: new BackendOptions(shared.Backend.Url) { DataFolder = folder.FullName });
        await client.EnterMenu();
        await Do(client.Facade.GetItemBuildInDatabase);
        var build = new ItemBuild { buildName = "Swift" };
        // The boots go to index 3 with nothing before them, yet ThirdBuild finds them at items[0]:
        // the gaps are not kept in the file.
        build.items[3] = client.Peer.Run(() => client.Facade.GetItem("Boots"));
        await Do(() => client.Facade.UpdateProfileBuild(build, slot: 2, "hero.orca"));
        await Do(client.Facade.GetItemBuildInDatabase);
        Assert.Equal(("Swift", "item.boots"), ThirdBuild());

        // Without a token the guest log-in makes another user. The first user's build must then be
        // gone, which leaves the name "Build Name" and no item.
        client.Peer.Secrets.Delete(TokenKey);
        await Do(() => client.Facade.LoginAsGuest(successfulCallback: null, failedCallback: null));
        await Do(client.Facade.GetItemBuildInDatabase);
        Assert.Equal(("Build Name", null), ThirdBuild());
        folder.Delete(recursive: true);

        (string, string?) ThirdBuild() =>
            client.Peer.Run(StoredData.ReadFromBinary)!.heroBuildData["hero.orca"][2] is var third ? (third.buildName, third.items[0].itemSku) : default;

        // Takes a function, not a started routine, so that the facade's method is itself called
        // inside the client's peer. Then waits until the routine has ended, whether it succeeded
        // or not.
        async Task Do(Func<IEnumerator<Wait>> steps)
        {
            var routine = client.Peer.Run(() => client.Facade.Run(steps()));
            await client.Until(() => routine.HasEnded);
        }
    }

    /// <summary>
    /// Loads the start scene and gives back the same client, ready for keys. An open start screen
    /// is not enough, as the guest button may still be hidden.
    /// </summary>
    static async Task<ShownClient> AtLogin(ShownClient client)
    {
        client.Do(() => client.Peer.Scenes.Load(SceneNames.Start));
        await client.Until(() => client.IsOpen("front/start") && client.IsSeen("guestButton"));
        return client;
    }

    /// <summary>
    /// Answers without any network, whatever is asked, that a match is going on at the given
    /// connection text. That sends the client off to connect to it.
    /// </summary>
    sealed class OngoingMatchAt(string connection) : HttpMessageHandler
    {
        protected override Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken cancellationToken) =>
            Task.FromResult(new HttpResponseMessage
            {
                Content = JsonContent.Create(new { success = true, statusCode = 200, data = new { ticket = new { ticketMatchmakerID = "t", connection } } }),
            });
    }
}
