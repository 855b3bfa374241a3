using System.Diagnostics.CodeAnalysis;

namespace Tidehold.Services;

/// <summary>Why a request is refused, in a sentence that the player may read.</summary>
public sealed class Refusal(string text, int status = StatusCodes.Status400BadRequest) : Exception(text)
{
    public int Status => status;

    /// <summary>Refuses unless the condition holds.</summary>
    public static void Unless([DoesNotReturnIf(false)] bool condition, string text, int status = StatusCodes.Status400BadRequest)
    {
        if (!condition) throw new Refusal(text, status);
    }

    public static Refusal Missing(string text) => new(text, StatusCodes.Status404NotFound);
}
