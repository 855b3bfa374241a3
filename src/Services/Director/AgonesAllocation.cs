/*
 * Request posts an allocation to the cluster's API with a client from Connect, and Read turns the
 * reply into a name and a host with its port. The caller gets a usable address or an exception,
 * never a null. Nothing is kept between calls: each has its own client and reads the credentials
 * again.
 */
using System.Net.Http.Headers;
using System.Security.Cryptography.X509Certificates;
using System.Text;
using System.Text.Json;

namespace Tidehold.Services;

/// <summary>The one call to the cluster: asks Agones for a ready game server of the fleet.</summary>
static class AgonesAllocation
{
    const string ApiVersion = "allocation.agones.dev/v1";

    static readonly TimeSpan Timeout = TimeSpan.FromSeconds(10);

    /// <summary>Throws, with a message for the log, when no server is allocated.</summary>
    public static async Task<(string Name, string Address)> Request(FleetSettings fleet)
    {
        using var http = Connect(fleet);
        // The label limits the choice to servers of this fleet. It needs a dictionary because its
        // name has a slash, which no C# property can have.
        var body = JsonSerializer.Serialize(new
        {
            apiVersion = ApiVersion,
            kind = "GameServerAllocation",
            spec = new { selectors = new[] { new { matchLabels = new Dictionary<string, string> { ["agones.dev/fleet"] = fleet.Name } } } },
        });
        using var content = new StringContent(body, Encoding.UTF8, new MediaTypeHeaderValue("application/json"));
        try
        {
            using var reply = await http.PostAsync($"/apis/{ApiVersion}/namespaces/{Uri.EscapeDataString(fleet.Namespace)}/gameserverallocations", content);
            reply.EnsureSuccessStatusCode();
            return Read((await reply.Content.ReadFromJsonAsync<Allocation>())?.Status);
        }
        catch (TaskCanceledException)
        {
            // No cancellation token is passed to the call, so a cancelled task means that the
            // client's own timeout ran out.
            throw new TimeoutException($"the cluster did not answer within {Timeout.TotalSeconds} s");
        }
    }

    /// <summary>
    /// The order of the cases matters: a successful reply can still say that nothing was allocated,
    /// and the first case catches that as well as a missing status. Then only the first port
    /// counts, and it must be from 1 to 65535.
    /// </summary>
    static (string Name, string Address) Read(AllocationStatus? status) => status switch
    {
        not { State: "Allocated" } => throw new InvalidDataException("none is ready"),
        { GameServerName: { Length: > 0 } name, Address: { Length: > 0 } host, Ports: [{ Port: > 0 and <= ushort.MaxValue and var port }, ..] } =>
            (name, $"{host}:{port}"),
        _ => throw new InvalidDataException("the allocation lacks a name, an address or a valid port"),
    };

    /// <summary>Reads the service account anew each time, since the cluster rotates its token.</summary>
    static HttpClient Connect(FleetSettings fleet)
    {
        var token = File.ReadAllText(Path.Combine(fleet.ServiceAccount, "token")).Trim();
        // Only the cluster's own authority is accepted, not the machine's list of roots, and
        // revocation isn't looked up.
        var trust = new X509ChainPolicy { TrustMode = X509ChainTrustMode.CustomRootTrust, RevocationMode = X509RevocationMode.NoCheck };
        trust.CustomTrustStore.ImportFromPemFile(Path.Combine(fleet.ServiceAccount, "ca.crt"));
        // Without redirects or a proxy, the request and its token go straight to ApiUrl. Disposing
        // the client disposes this handler too.
        return new HttpClient(new SocketsHttpHandler { AllowAutoRedirect = false, UseProxy = false, SslOptions = { CertificateChainPolicy = trust } })
        {
            BaseAddress = new Uri(fleet.ApiUrl),
            Timeout = Timeout,
            DefaultRequestHeaders = { Authorization = new AuthenticationHeaderValue("Bearer", token) },
        };
    }

    /// <summary>
    /// The JSON names are matched without regard to case, so these records need no attributes.
    /// </summary>
    sealed record Allocation(AllocationStatus? Status);
    sealed record AllocationStatus(string? State, string? GameServerName, string? Address, AllocatedPort?[]? Ports);
    /// <summary>
    /// A long, so that even a number too large for an int can be parsed and then refused by Read
    /// with its own message.
    /// </summary>
    sealed record AllocatedPort(long Port);
}
