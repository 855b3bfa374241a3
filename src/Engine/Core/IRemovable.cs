using System.Diagnostics.CodeAnalysis;
using System.Runtime.CompilerServices;

namespace Tidehold.Engine;

/// <summary>Something that can be removed while others still hold it.</summary>
public interface IRemovable
{
    /// <summary>True from the moment its removal is requested.</summary>
    bool IsRemoved { get; }
}

/// <summary>The one way to ask whether something held still exists.</summary>
public static class Removable
{
    /// <summary>The target, or null when it is absent or removed.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static T? Live<T>(this T? target) where T : class, IRemovable =>
        target is { IsRemoved: false } ? target : null;

    /// <summary>Whether the target exists and was not removed.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static bool IsLive<T>([NotNullWhen(true)] this T? target) where T : class, IRemovable =>
        target is { IsRemoved: false };
}
