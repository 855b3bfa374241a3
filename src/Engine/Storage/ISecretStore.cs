namespace Tidehold.Engine.Storage;

/// <summary>Keeps tokens where other users and plain settings files don't reach.</summary>
public interface ISecretStore
{
    string? Read(string key);
    void Write(string key, string value);
    void Delete(string key);
}
