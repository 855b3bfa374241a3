using System.Security.Cryptography;
using System.Text;
using Org.BouncyCastle.Crypto.Generators;
using Org.BouncyCastle.Crypto.Parameters;

namespace Tidehold.Services;

/// <summary>
/// Hashes passwords with Argon2id, so that a stolen database is of little use. That makes a log-in the most
/// expensive anonymous request: two run at once, the others queue with a timeout.
/// </summary>
sealed class Passwords
{
    const int SaltBytes = 16, HashBytes = 32, Concurrency = 2;
    const int MemoryKilobytes = 46 * 1024, Passes = 1, Lanes = 1;

    static readonly string Prefix = $"$argon2id$v=19$m={MemoryKilobytes},t={Passes},p={Lanes}$";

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
            return await Task.Run(() => Argon2id(password, salt));
        }
        finally
        {
            slots.Release();
        }
    }

    /// <summary>In managed code: a native library needs a runtime that many Windows machines lack.</summary>
    static byte[] Argon2id(string password, byte[] salt)
    {
        var argon2 = new Argon2BytesGenerator();
        argon2.Init(new Argon2Parameters.Builder(Argon2Parameters.Argon2id)
            .WithVersion(Argon2Parameters.Version13).WithMemoryAsKB(MemoryKilobytes).WithIterations(Passes).WithParallelism(Lanes).WithSalt(salt).Build());
        var hash = new byte[HashBytes];
        argon2.GenerateBytes(Encoding.UTF8.GetBytes(password), hash);
        return hash;
    }
}
