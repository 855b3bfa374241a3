namespace Tidehold.Client;

/// <summary>How the game came to this machine: as a checkout that builds itself, or as a published folder.</summary>
static class Installation
{
    /// <summary>A published game brings its own runtime.</summary>
    public static bool IsPublished { get; } = File.Exists(Path.Combine(AppContext.BaseDirectory, "System.Private.CoreLib.dll"));

    /// <summary>What a player types to start the game.</summary>
    public static string StartCommand => (IsPublished ? "Tidehold.Client" : "play") is var name && OperatingSystem.IsWindows() ? name : $"./{name}";
}
