/*
 * Runs a log-in that the backend refuses and checks that its error stays on screen until OK is
 * clicked.
 */
using Tidehold.Game.Ui;

namespace Tidehold.Menus.Tests;

public sealed class MessageTests(SharedBackend shared) : IClassFixture<SharedBackend>
{
    [Fact]
    public async Task What_the_backend_refuses_is_shown_until_a_click_on_ok()
    {
        using var client = new ShownClient(shared.Backend);
        string? refusal = null;
        // One reply fills both the window and refusal, so the asserts compare the screen with the
        // backend's own words.
        client.Do(() => ErrorNotification.Instance!.Run(client.Service.LoginWithUsername("nobody", "wrong", reply =>
            ErrorNotification.Instance.DisplayErrorWindow(refusal = reply.errorMsg!))));

        await client.Until(() => client.IsOpen("front/message"));
        Assert.False(string.IsNullOrEmpty(refusal));
        Assert.True(client.Reads(refusal));

        client.Click("acceptErrorButton");
        Assert.False(client.IsOpen("front/message"));
    }
}
