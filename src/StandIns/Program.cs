using Tidehold.Engine;
using Tidehold.StandIns;

var arguments = new CommandLine(args);
try
{
    return arguments.Next() switch
    {
        "simulate" => SimulateCommand.Run(arguments),
        _ => throw new ArgumentException("Commands: simulate"),
    };
}
catch (Exception e) when (e is ArgumentException or FormatException or InvalidDataException or IOException)
{
    Console.Error.WriteLine(e.Message);
    return 1;
}
