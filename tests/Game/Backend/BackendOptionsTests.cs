/*
 * Checks which service addresses a backend's options allow: an https backend refuses plain http,
 * even on the same machine, while an http backend may use its own http address.
 */
using Tidehold.Game.Backend;

namespace Tidehold.Game.Tests.Backend;

public sealed class BackendOptionsTests
{
    [Theory]
    [InlineData("https://play.example.org", "http://play.example.org", false)]
    [InlineData("https://play.example.org", "http://127.0.0.1:7778", false)]
    [InlineData("https://play.example.org", "https://chat.example.org", true)]
    [InlineData("http://192.168.1.20:7778", "http://192.168.1.20:7778", true)]
    public void A_client_never_steps_down_from_https(string backend, string service, bool isUsed) =>
        Assert.Equal(isUsed, new BackendOptions(backend).Allows(service));
}
