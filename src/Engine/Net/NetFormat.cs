using System.Text;

namespace Tidehold.Engine.Net;

/// <summary>What writer and reader must agree on.</summary>
static class NetFormat
{
    public const int LongestString = 32767;

    public static readonly UTF8Encoding Text = new(encoderShouldEmitUTF8Identifier: false, throwOnInvalidBytes: true);
}
