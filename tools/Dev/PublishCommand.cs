/*
 * Builds the folders that are handed out, one for each bundle of programs and platform. Run
 * settles which bundles are wanted, then makes each folder from nothing: it deletes the old one,
 * lets Publish run the dotnet tool once for each program into that same folder, and adds content,
 * notices and licences. The order matters, since the copying steps refuse to overwrite and so rely
 * on the folder having been emptied. A failed build throws and leaves the remaining bundles
 * undone.
 */
using System.Diagnostics;
using Tidehold.Engine.Content;

namespace Tidehold.Dev;

/// <summary><c>publish</c>: folders that run anywhere, each with its own .NET runtime and its content.</summary>
static class PublishCommand
{
    /// <summary>The game starts the other three beside itself. All four share the folder's one runtime.</summary>
    static readonly string[] gamePrograms = ["Client", "Server", "StandIns", "Services"];

    /// <summary>
    /// Must stay below gamePrograms: static fields are initialised in the order of the text, and
    /// the game bundles would otherwise get null.
    /// </summary>
    static readonly Bundle[] allBundles =
    [
        new("game-linux", "linux-x64", gamePrograms),
        new("game-windows", "win-x64", gamePrograms),
        new("server-linux", "linux-x64", ["Server"]),
        new("backend-linux", "linux-x64", ["Services"]),
    ];

    public static int Run(CommandLine arguments)
    {
        // The checkout is the folder that holds the content folder, so the command doesn't depend
        // on where it is called from.
        var checkout = Path.GetDirectoryName(Path.GetFullPath(ContentFolder.Find().Root))!;
        var output = Path.GetFullPath(arguments.Option("out") ?? Path.Combine(checkout, "artifacts", "publish"));
        var only = arguments.Option("only")?.Split(',');
        arguments.RefuseRest();

        // Names must match exactly. ToArray looks all of them up here, so a misspelt one throws
        // before any folder is deleted. Without --only the result is null, which stands for all
        // bundles below.
        var bundles = only?.Select(name => Array.Find(allBundles, bundle => bundle.Name == name)
            ?? throw new ArgumentException($"--only takes {string.Join(", ", allBundles.Select(bundle => bundle.Name))}, not '{name}'.")).ToArray();
        var licences = new LicenceTexts(Path.Combine(checkout, "deploy", "licences"));
        foreach (var bundle in bundles ?? allBundles)
        {
            var folder = Path.Combine(output, bundle.Name);
            // Only the bundle's own folder is deleted, not the rest of the output folder. Files of
            // an earlier run would otherwise stay in the bundle, and File.Copy would throw on
            // them.
            if (Directory.Exists(folder)) Directory.Delete(folder, recursive: true);
            foreach (var program in bundle.Programs) Publish(checkout, program, bundle.Runtime, folder);
            // Our own symbols are embedded; those of the native libraries take 100 MB.
            foreach (var symbols in Directory.GetFiles(folder, "*.pdb")) File.Delete(symbols);
            CopyFolder(Path.Combine(checkout, "content"), Path.Combine(folder, "content"));
            File.Copy(Path.Combine(checkout, "NOTICES.md"), Path.Combine(folder, "NOTICES.md"));
            // Compares the arrays by reference. A new game bundle gets its README only if it uses
            // gamePrograms itself, not a list with the same names.
            if (bundle.Programs == gamePrograms)
                File.WriteAllText(Path.Combine(folder, "README.txt"), $"To play Tidehold, run {(bundle.Runtime.StartsWith("win") ? "Tidehold.Client.exe" : "./Tidehold.Client")}\r\n");
            licences.CopyInto(folder);
            Console.WriteLine(folder);
        }
        return 0;
    }

    /// <summary>
    /// Waits for the build to end, so the programs of a bundle are written into the shared folder
    /// one after another. Each runtime has its own artifacts path, which keeps the Linux and
    /// Windows builds apart.
    /// </summary>
    static void Publish(string checkout, string program, string runtime, string folder)
    {
        // Built apart from the developer's own builds, which are for this machine and one of which is running now.
        using var dotnet = Process.Start("dotnet",
        [
            "publish", Path.Combine(checkout, "src", program), "-c", "Release", "-r", runtime, "--self-contained", "-o", folder,
            "--artifacts-path", Path.Combine(checkout, "artifacts", runtime), "-p:UseCurrentRuntimeIdentifier=false",
            "-p:DebugType=embedded", "-p:PublishDocumentationFile=false", "-p:PublishReferencesDocumentationFiles=false", "-v", "q", "--nologo",
        ]);
        dotnet.WaitForExit();
        if (dotnet.ExitCode != 0) throw new InvalidOperationException($"Publishing {program} for {runtime} failed.");
    }

    /// <summary>
    /// Folders are made on the way to a file, so empty ones are not copied. A file that is already
    /// at the destination makes it throw.
    /// </summary>
    static void CopyFolder(string from, string to)
    {
        foreach (var file in Directory.EnumerateFiles(from, "*", SearchOption.AllDirectories))
        {
            var copy = Path.Combine(to, Path.GetRelativePath(from, file));
            Directory.CreateDirectory(Path.GetDirectoryName(copy)!);
            File.Copy(file, copy);
        }
    }

    sealed record Bundle(string Name, string Runtime, string[] Programs);
}
