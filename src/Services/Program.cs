using System.Security.Cryptography;
using Tidehold.Engine;
using Tidehold.Services;

try
{
    using var held = RunningNote.LeaveIfAsked();
    LogFile.OpenIfAsked();
    await using var backend = Backend.Build(args);
    await backend.StartAsync();
    Console.WriteLine($"The Tidehold backend is ready at {string.Join(", ", backend.Urls)}, its data in {backend.Services.GetRequiredService<Settings>().Data}");
    await backend.WaitForShutdownAsync();
    return 0;
}
catch (Exception e) when (e is IOException or UnauthorizedAccessException or InvalidDataException or InvalidOperationException or FormatException or CryptographicException)
{
    // Its folder or its port is taken, or the content, a setting or the certificate is wrong.
    Console.Error.WriteLine(e.Message);
    return 1;
}
