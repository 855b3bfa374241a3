using System.Net;
using System.Net.NetworkInformation;

namespace Tidehold.Engine.Net;

/// <summary>The addresses that belong to this machine.</summary>
public static class OwnAddress
{
    /// <param name="address">With or without a port. A name is never this machine's own: what it leads to depends on who asks.</param>
    public static bool Is(string address) =>
        IPEndPoint.TryParse(address, out var point)
        && (IPAddress.IsLoopback(point.Address)
            || NetworkInterface.GetAllNetworkInterfaces().Any(card => card.GetIPProperties().UnicastAddresses.Any(own => own.Address.Equals(point.Address))));
}
