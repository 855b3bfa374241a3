using System.Net;
using Microsoft.AspNetCore.HttpOverrides;

namespace Tidehold.Services;

/// <summary>Takes the caller's address and scheme from the forwarded headers of trusted reverse proxies, and of nobody else.</summary>
static class Proxies
{
    /// <param name="proxies">Addresses, or networks such as "10.0.0.0/8".</param>
    public static void UseProxies(this IApplicationBuilder app, IReadOnlyList<string> proxies)
    {
        if (proxies.Count == 0) return;
        var options = new ForwardedHeadersOptions
        {
            ForwardedHeaders = ForwardedHeaders.XForwardedFor | ForwardedHeaders.XForwardedProto,
            // One proxy may stand behind another.
            ForwardLimit = null,
        };
        options.KnownProxies.Clear();
        options.KnownIPNetworks.Clear();
        foreach (var proxy in proxies)
        {
            if (System.Net.IPNetwork.TryParse(proxy, out var network)) options.KnownIPNetworks.Add(network);
            else if (IPAddress.TryParse(proxy, out var address)) options.KnownProxies.Add(address);
            else throw new InvalidDataException($"'{proxy}' in Proxies is neither an address nor a network.");
        }
        app.UseForwardedHeaders(options);
    }
}
