namespace Tidehold.Engine.Storage;

/// <summary>Secrets that end with the peer, for tests and guests.</summary>
public sealed class MemorySecretStore : ISecretStore
{
    readonly Dictionary<string, string> secrets = [];

    public string? Read(string key) => secrets.GetValueOrDefault(key);
    public void Write(string key, string value) => secrets[key] = value;
    public void Delete(string key) => secrets.Remove(key);
}
