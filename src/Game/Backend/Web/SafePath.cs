using System.Globalization;
using System.Runtime.CompilerServices;
using System.Text;

namespace Tidehold.API;

/// <summary>A path with its query. Every value put into it is percent-encoded, so that none can change what is asked.</summary>
[InterpolatedStringHandler]
public readonly struct SafePath(int literalLength, int values)
{
    const int UsualValue = 24;

    readonly StringBuilder text = new(literalLength + values * UsualValue);

    public void AppendLiteral(string literal) => text.Append(literal);
    public void AppendFormatted(string? value) => text.Append(Uri.EscapeDataString(value ?? ""));
    public void AppendFormatted(int value) => text.Append(CultureInfo.InvariantCulture, $"{value}");

    public override string ToString() => text.ToString();
}
