using System.Net;
using System.Net.Sockets;

namespace Tidehold.Engine.Net;

/// <summary>Whom an address belongs to, for whatever is counted by address.</summary>
public static class CustomerAddress
{
    const int PrefixBytes = 6;

    /// <summary>The same for all addresses of one customer: a provider gives each up to 65,536 IPv6 networks.</summary>
    public static IPAddress Of(IPAddress address)
    {
        if (address.IsIPv4MappedToIPv6) return address.MapToIPv4();
        if (address.AddressFamily != AddressFamily.InterNetworkV6) return address;
        var bytes = address.GetAddressBytes();
        bytes.AsSpan(PrefixBytes).Clear();
        return new IPAddress(bytes);
    }
}
