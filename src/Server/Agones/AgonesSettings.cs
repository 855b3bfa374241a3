/*
 * Gathers the sidecar's address, the config path beside the program and the backend key, and
 * throws an ArgumentException if the port or the key is unusable.
 */
namespace Tidehold.Server.Agones;

/// <summary>Where a fleet server finds its sidecar and its configuration, and its key for the backend.</summary>
public sealed record AgonesSettings(Uri Sidecar, string ConfigFile, string Key)
{
    const string PortVariable = "AGONES_SDK_HTTP_PORT", DefaultPort = "9358";

    public static AgonesSettings FromEnvironment()
    {
        var text = Environment.GetEnvironmentVariable(PortVariable) ?? DefaultPort;
        // Parsing as ushort already refuses negative numbers and those above 65535, which leaves
        // only 0 to exclude.
        if (!ushort.TryParse(text, out var port) || port == 0) throw new ArgumentException($"{PortVariable} is a port from 1 to 65535, not '{text}'.");
        var key = ServerSettings.KeyFromEnvironment ?? throw new ArgumentException($"--agones needs the fleet's key in {ServerSettings.KeyVariable}.");
        return new AgonesSettings(new Uri($"http://localhost:{port}"), Path.Combine(AppContext.BaseDirectory, "config.json"), key);
    }

    /// <summary>
    /// Replaces the record's generated text, which would print Key too.
    /// </summary>
    public override string ToString() => $"Agones at {Sidecar}";
}
