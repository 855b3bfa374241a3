/*
 * Keeps all secrets as one JSON dictionary, encrypted with AES-GCM. Read, Write and Delete start
 * from Load; a change is made in the loaded dictionary, and Save then encrypts and rewrites the
 * whole data file. Missing, short or undecryptable data loads as an empty dictionary. After a
 * failed save, the calls work on the dictionary in memory until a save succeeds.
 */
using System.Security.Cryptography;
using System.Text.Json;

namespace Tidehold.Engine.Storage;

/// <summary>
/// Secrets in an encrypted file that only its user may read; the key lies in a second such file. While they can't be written,
/// as on a full disk, they are kept in memory.
/// </summary>
public sealed class FileSecretStore(string folder) : ISecretStore
{
    const int KeySize = 32;
    const int NonceSize = 12;
    const int TagSize = 16;

    readonly string keyFile = Path.Combine(folder, "secrets.key");
    readonly string dataFile = Path.Combine(folder, "secrets.data");

    /// <summary>All secrets, from a write that failed until one succeeds.</summary>
    Dictionary<string, string>? unwritten;

    /// <summary>
    /// Limits the warning to one for each store, however many saves fail.
    /// </summary>
    bool hasWarned;

    public string? Read(string key) => Load().GetValueOrDefault(key);

    public void Write(string key, string value)
    {
        var secrets = Load();
        secrets[key] = value;
        Save(secrets);
    }

    public void Delete(string key)
    {
        var secrets = Load();
        if (secrets.Remove(key)) Save(secrets);
    }

    Dictionary<string, string> Load()
    {
        // After a failed save the file is older than memory, so reading it would lose the latest
        // changes.
        if (unwritten != null) return unwritten;
        if (!File.Exists(dataFile) || ReadKey() is not { } key) return [];
        var data = File.ReadAllBytes(dataFile);
        // The file holds the nonce, the tag and then the encrypted text, so fewer than 12 + 16 =
        // 28 bytes can't be valid and would make the text's length negative.
        if (data.Length < NonceSize + TagSize) return [];
        var text = new byte[data.Length - NonceSize - TagSize];
        try
        {
            using var cipher = new AesGcm(key, TagSize);
            cipher.Decrypt(data.AsSpan(0, NonceSize), data.AsSpan(NonceSize + TagSize), data.AsSpan(NonceSize, TagSize), text);
            return JsonSerializer.Deserialize<Dictionary<string, string>>(text) ?? [];
        }
        catch (Exception e) when (e is CryptographicException or JsonException)
        {
            // Damaged or foreign: the player logs in again.
            return [];
        }
    }

    void Save(Dictionary<string, string> secrets)
    {
        try
        {
            WriteFiles(secrets);
            unwritten = null;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            unwritten = secrets;
            if (!hasWarned) new Log("secrets").Warning($"{dataFile} can't be written, so a log-in may be forgotten at the end: {e.Message}");
            hasWarned = true;
        }
    }

    void WriteFiles(Dictionary<string, string> secrets)
    {
        var key = ReadKey();
        // The key is saved before the data, so no data is written under a key that failed to reach
        // the disk.
        if (key == null) OwnFile.Write(keyFile, key = RandomNumberGenerator.GetBytes(KeySize));
        var text = JsonSerializer.SerializeToUtf8Bytes(secrets);
        var data = new byte[NonceSize + TagSize + text.Length];
        // AES-GCM must not use a nonce twice with the same key, so each save draws a new one.
        RandomNumberGenerator.Fill(data.AsSpan(0, NonceSize));
        using var cipher = new AesGcm(key, TagSize);
        cipher.Encrypt(data.AsSpan(0, NonceSize), text, data.AsSpan(NonceSize + TagSize), data.AsSpan(NonceSize, TagSize));
        OwnFile.Write(dataFile, data);
    }

    /// <summary>
    /// A key file of the wrong length counts as missing, and the next save replaces it.
    /// </summary>
    byte[]? ReadKey() => File.Exists(keyFile) && File.ReadAllBytes(keyFile) is { Length: KeySize } key ? key : null;
}
