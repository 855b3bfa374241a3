/*
 * Stores a symbol's position as plain values that hold no syntax tree, and rebuilds a Location
 * when a diagnostic needs one.
 */
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.Text;

namespace Tidehold.Engine.Calls;

/// <summary>A source location with value equality, for the generator's cache.</summary>
sealed record SourceLocation(string File, TextSpan Span, LinePositionSpan Lines)
{
    public static SourceLocation Of(ISymbol symbol)
    {
        // A symbol declared in several places is represented by its first location.
        var location = symbol.Locations[0];
        return new SourceLocation(location.SourceTree?.FilePath ?? "", location.SourceSpan, location.GetLineSpan().Span);
    }

    public Location ToLocation() => Location.Create(File, Span, Lines);
}
