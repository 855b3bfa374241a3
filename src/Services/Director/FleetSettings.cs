namespace Tidehold.Services;

/// <summary>The Agones fleet from which the backend allocates game servers.</summary>
public sealed class FleetSettings
{
    public string Name { get; set; } = "";
    public string Namespace { get; set; } = "default";

    /// <summary>The secret with which all servers of the fleet authenticate.</summary>
    public string Key { get; set; } = "";

    /// <summary>The most players that one server takes.</summary>
    public int Players { get; set; } = 100;

    /// <summary>The cluster's API server.</summary>
    public string ApiUrl { get; set; } = "https://kubernetes.default.svc";

    /// <summary>The folder with the service account's "token" and "ca.crt".</summary>
    public string ServiceAccount { get; set; } = "/var/run/secrets/kubernetes.io/serviceaccount";
}
