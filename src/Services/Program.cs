using Tidehold.Services;

if (args is ["bench"])
{
    await Bench.Run();
    return;
}

await using var backend = Backend.Build(args);
await backend.StartAsync();
Console.WriteLine($"The Tidehold backend is ready at {string.Join(", ", backend.Urls)}, its data in {backend.Services.GetRequiredService<Settings>().Data}");
await backend.WaitForShutdownAsync();
