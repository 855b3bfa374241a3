using System.Net;
using System.Security.Cryptography;
using System.Security.Cryptography.X509Certificates;

namespace Tidehold.Services.Tests;

/// <summary>A self-signed certificate for loopback, as "ca.crt" and "tls.key" in a folder of its own.</summary>
public sealed class TestCertificate : IDisposable
{
    public TestCertificate()
    {
        using var key = ECDsa.Create(ECCurve.NamedCurves.nistP256);
        var request = new CertificateRequest($"CN={Guid.NewGuid()}", key, HashAlgorithmName.SHA256);
        var names = new SubjectAlternativeNameBuilder();
        // Clients connect by IP address and compare it with this list of names; the random CN
        // would not match.
        names.AddIpAddress(IPAddress.Loopback);
        request.CertificateExtensions.Add(names.Build());
        // Valid from a day ago to a day ahead, which leaves room for clocks that differ.
        using var certificate = request.CreateSelfSigned(DateTimeOffset.UtcNow.AddDays(-1), DateTimeOffset.UtcNow.AddDays(1));
        File.WriteAllText(Path.Combine(Folder, "ca.crt"), certificate.ExportCertificatePem());
        File.WriteAllText(Path.Combine(Folder, "tls.key"), key.ExportPkcs8PrivateKeyPem());
    }

    public string Folder { get; } = Directory.CreateTempSubdirectory("certificate").FullName;

    /// <summary>The web server's usual settings for serving it.</summary>
    public string[] Settings => [$"--Kestrel:Certificates:Default:Path={Folder}/ca.crt", $"--Kestrel:Certificates:Default:KeyPath={Folder}/tls.key"];

    /// <summary>Trusts this certificate and no other.</summary>
    public SocketsHttpHandler TrustingHandler()
    {
        // Custom root trust leaves the system's roots out of account. Revocation isn't checked, as
        // a self-signed certificate names nowhere to ask.
        var trust = new X509ChainPolicy { TrustMode = X509ChainTrustMode.CustomRootTrust, RevocationMode = X509RevocationMode.NoCheck };
        trust.CustomTrustStore.ImportFromPemFile(Path.Combine(Folder, "ca.crt"));
        return new SocketsHttpHandler { SslOptions = { CertificateChainPolicy = trust } };
    }

    public void Dispose() => Directory.Delete(Folder, recursive: true);
}
