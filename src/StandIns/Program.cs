using Tidehold.StandIns;

var arguments = new CommandLine(args);
try
{
    return arguments.Next() switch
    {
        "join" => JoinCommand.Run(arguments),
        "simulate" => SimulateCommand.Run(arguments),
        "bench" => TrafficBench.Run(arguments),
        _ => throw new ArgumentException("Commands: join, simulate, bench"),
    };
}
catch (Exception e) when (e is ArgumentException or FormatException or InvalidDataException or IOException)
{
    Console.Error.WriteLine(e.Message);
    return 1;
}
