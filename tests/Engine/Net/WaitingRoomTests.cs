/*
 * Checks how a waiting room shares its places between addresses. Fill asks and enters until the
 * room refuses a host or would have to displace somebody; the tests then probe that state through
 * HasPlaceFor and Leave.
 */
using System.Net;
using Tidehold.Engine.Net;

namespace Tidehold.Engine.Tests.Net;

public sealed class WaitingRoomTests
{
    readonly WaitingRoom<string> room = new();

    /// <summary>
    /// The second address of a pair counts as the same host as the first: an IPv4 address mapped
    /// into IPv6 equals its plain form, and two IPv6 addresses that agree in just their first 48
    /// bits are one.
    /// </summary>
    [Theory]
    [InlineData("10.0.0.1", "10.0.0.1")]
    [InlineData("::ffff:10.0.0.1", "10.0.0.1")]
    [InlineData("2001:db8:0:7::1", "2001:db8:0:ff07:ffff::2")]
    public void One_address_takes_half_of_the_room_and_keeps_nobody_else_out(string address, string same)
    {
        Assert.Equal(NetLimits.MostUnidentifiedOfOneHost, Fill(address));
        Assert.False(room.HasPlaceFor(IPAddress.Parse(same), out _));
        Assert.True(room.HasPlaceFor(IPAddress.Parse("10.0.0.2"), out var displaced));
        Assert.Null(displaced);

        room.Leave(IPAddress.Parse(same), $"{address} 0");
        Assert.True(room.HasPlaceFor(IPAddress.Parse(same), out _));
    }

    [Fact]
    public void When_it_is_full_a_newcomer_displaces_the_oldest_of_the_busiest_address()
    {
        Fill("10.0.0.1");
        // The first address now holds one fewer than the second, so the busiest is the second and
        // its visitor 0 must go.
        room.Leave(IPAddress.Parse("10.0.0.1"), "10.0.0.1 0");
        Fill("10.0.0.2");
        Fill("10.0.0.3");
        Assert.Equal(NetLimits.MostUnidentified, room.Count);

        Assert.True(room.HasPlaceFor(IPAddress.Parse("10.0.0.4"), out var displaced));
        Assert.Equal("10.0.0.2 0", displaced);
    }

    /// <summary>Lets as many in from an address as may come without displacing anybody.</summary>
    int Fill(string address)
    {
        var host = IPAddress.Parse(address);
        var count = 0;
        for (; room.HasPlaceFor(host, out var displaced) && displaced == null; count++) room.Enter(host, $"{address} {count}");
        return count;
    }
}
