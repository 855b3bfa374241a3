namespace Tidehold.Services.Tests;

/// <summary>One backend for all tests of a class that leave no trace in it.</summary>
public sealed class SharedBackend : IAsyncLifetime
{
    public TestBackend Backend { get; private set; } = null!;

    public async ValueTask InitializeAsync() => Backend = await TestBackend.Start();

    public ValueTask DisposeAsync() => Backend.DisposeAsync();
}
