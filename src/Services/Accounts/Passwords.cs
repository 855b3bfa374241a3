using System.Security.Cryptography;
using System.Text;
using NSec.Cryptography;

namespace Tidehold.Services;

/// <summary>
/// Hashes passwords slowly and with much memory, so that a stolen database is of little use. That makes a log-in the
/// dearest thing a stranger can ask for: two are worked on at once, the others wait, and not for ever.
/// </summary>
sealed class Passwords
{
    const int SaltBytes = 16, HashBytes = 32, AtOnce = 2;
    const string Prefix = "$argon2id$v=19$m=47104,t=1,p=1$";

    static readonly PasswordBasedKeyDerivationAlgorithm argon2id = PasswordBasedKeyDerivationAlgorithm.Argon2id(
        new Argon2Parameters { MemorySize = 46 * 1024, NumberOfPasses = 1, DegreeOfParallelism = 1 });
    static readonly TimeSpan patience = TimeSpan.FromSeconds(10);

    readonly SemaphoreSlim places = new(AtOnce);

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
        Refusal.Unless(await places.WaitAsync(patience), "Too many players log in just now. Try again in a moment.",
            StatusCodes.Status503ServiceUnavailable);
        try
        {
            return await Task.Run(() => argon2id.DeriveBytes(Encoding.UTF8.GetBytes(password), salt, HashBytes));
        }
        finally
        {
            places.Release();
        }
    }
}
