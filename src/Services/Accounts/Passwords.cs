using System.Security.Cryptography;
using System.Text;
using NSec.Cryptography;

namespace Tidehold.Services;

/// <summary>
/// Hashes passwords with Argon2id, so that a stolen database is of little use. That makes a log-in the most
/// expensive anonymous request: two run at once, the others queue with a timeout.
/// </summary>
sealed class Passwords
{
    const int SaltBytes = 16, HashBytes = 32, Concurrency = 2;
    const string Prefix = "$argon2id$v=19$m=47104,t=1,p=1$";

    static readonly PasswordBasedKeyDerivationAlgorithm argon2id = PasswordBasedKeyDerivationAlgorithm.Argon2id(
        new Argon2Parameters { MemorySize = 46 * 1024, NumberOfPasses = 1, DegreeOfParallelism = 1 });
    static readonly TimeSpan QueueTimeout = TimeSpan.FromSeconds(10);

    readonly SemaphoreSlim slots = new(Concurrency);

    public async Task<string> Hash(string password)
    {
        var salt = RandomNumberGenerator.GetBytes(SaltBytes);
        return $"{Prefix}{Convert.ToBase64String(salt)}${Convert.ToBase64String(await Derive(password, salt))}";
    }

    /// <summary>Takes as long when there is no hash to compare with, so that nobody learns which names exist.</summary>
    public async Task<bool> Matches(string password, string? stored)
    {
        var parts = stored?[Prefix.Length..].Split('$');
        var salt = parts == null ? new byte[SaltBytes] : Convert.FromBase64String(parts[0]);
        var expected = parts == null ? new byte[HashBytes] : Convert.FromBase64String(parts[1]);
        return CryptographicOperations.FixedTimeEquals(await Derive(password, salt), expected) && parts != null;
    }

    async Task<byte[]> Derive(string password, byte[] salt)
    {
        Refusal.Unless(await slots.WaitAsync(QueueTimeout), "Too many players log in just now. Try again in a moment.",
            StatusCodes.Status503ServiceUnavailable);
        try
        {
            return await Task.Run(() => argon2id.DeriveBytes(Encoding.UTF8.GetBytes(password), salt, HashBytes));
        }
        finally
        {
            slots.Release();
        }
    }
}
