/*
 * Sends packets of 1 to 2999 bytes through one pair of packers, so that anything an earlier packet
 * leaves behind in them would spoil a later one.
 */
using Tidehold.Engine.Net;

namespace Tidehold.Engine.Tests.Net;

public sealed class ZeroPackingTests
{
    [Fact]
    public void Every_packet_comes_out_as_it_went_in()
    {
        var (packing, unpacking, random) = (new ZeroPacking(), new ZeroPacking(), new Random(1));
        for (var length = 1; length < 3000; length++)
        {
            var data = new byte[length];
            // Next(2) is 0 or 1, so about half of the bytes become zero.
            foreach (ref var value in data.AsSpan()) value = (byte)(random.Next(2) * random.Next(256));

            var packed = packing.Pack(data).ToArray();

            Assert.Equal(data, unpacking.Unpack(packed).ToArray());
            Assert.True(length < 100 || packed.Length < length * 0.8f);
        }
    }
}
