using Tidehold.Client;
using Tidehold.Client.Bench;
using Tidehold.Client.Gallery;
using Tidehold.Client.Play;
using Tidehold.Engine;

var arguments = new CommandLine(args);
try
{
    switch (arguments.Next())
    {
        case "play":
            return PlayCommand.Run(arguments);
        case "gallery":
            return GalleryCommand.Run(arguments);
        case "bench":
            return BenchCommand.Run(arguments);
        case "content":
            return ContentCommand.Run();
        case var unknown:
            Console.Error.WriteLine(unknown == null ? "Commands: play, gallery, bench, content" : $"No command '{unknown}'. Commands: play, gallery, bench, content");
            return 1;
    }
}
catch (Exception e) when (e is ArgumentException or InvalidDataException or InvalidOperationException or IOException)
{
    Console.Error.WriteLine(e.Message);
    return 1;
}
