using Tidehold.Server.Bench;

if (args is ["bench"]) return BenchCommand.Run();
Console.WriteLine("Tidehold");
return 0;
