/*
 * Checks what the player is told when something else holds a port. One test occupies a number with
 * sockets of its own and expects Start of both programs to fail with a message that names the
 * port. The other lets a foreign web server answer LocalPrograms.IsWell and expects false.
 */
using System.Net;
using System.Net.Sockets;
using Tidehold.Engine.Net;

namespace Tidehold.Client.Tests;

public sealed class LocalPortTests
{
    [Fact]
    public async Task A_port_that_another_program_has_is_named_to_the_player()
    {
        var folder = Directory.CreateTempSubdirectory("ports");
        var number = FreePort.Find();
        using var web = new TcpListener(IPAddress.Loopback, number);
        web.Start();
        // TCP and UDP count their ports apart, so one number can be held by both listeners, and
        // each message has to name its own protocol.
        using var stranger = new UdpClient(new IPEndPoint(IPAddress.Loopback, number));

        var backend = new LocalProcess("Services", folder.FullName) { Port = new LocalPort(ProtocolType.Tcp, number) };
        var server = new LocalProcess("Server", folder.FullName) { Port = new LocalPort(ProtocolType.Udp, number) };
        var failures = await Task.WhenAll(
            Assert.ThrowsAsync<InvalidOperationException>(() => backend.Start(
                static () => Task.FromResult(true), "--urls", $"http://127.0.0.1:{number}", "--data", Path.Combine(folder.FullName, "data"))),
            Assert.ThrowsAsync<InvalidOperationException>(() => server.Start(
                () => UdpProbe.IsAnswered($"127.0.0.1:{number}"), "--port", $"{number}", "--idle-minutes", "1")));

        Assert.Collection(failures,
            failure => Assert.StartsWith($"TCP port {number} is taken by another program.", failure.Message),
            failure => Assert.StartsWith($"UDP port {number} is taken by another program.", failure.Message));
        Assert.All(failures, static failure => Assert.Contains("--ports", failure.Message));
        folder.Delete(recursive: true);
    }

    [Fact]
    public async Task Another_web_server_is_not_taken_for_the_backend()
    {
        var url = $"http://127.0.0.1:{FreePort.Find()}";
        using var stranger = new HttpListener { Prefixes = { $"{url}/" } };
        stranger.Start();
        using var http = new HttpClient();

        // The check is left running here, because the stranger answers only in the next line;
        // awaiting it first would leave the request without an answer.
        var isWell = LocalPrograms.IsWell(http, url);
        (await stranger.GetContextAsync()).Response.Close("<html></html>"u8.ToArray(), willBlock: false);

        Assert.False(await isWell);
    }
}
