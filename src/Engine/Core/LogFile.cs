namespace Tidehold.Engine;

/// <summary>Sends all that a program prints to a file, for programs that run without a terminal.</summary>
public static class LogFile
{
    /// <summary>The environment variable that names the file.</summary>
    public const string Variable = "TIDEHOLD_LOG_FILE";

    public static void OpenIfAsked()
    {
        if (Environment.GetEnvironmentVariable(Variable) is not { Length: > 0 } path) return;
        var file = new FileStream(path, FileMode.Create, FileAccess.Write, FileShare.ReadWrite | FileShare.Delete);
        var writer = TextWriter.Synchronized(new StreamWriter(file) { AutoFlush = true });
        Console.SetOut(writer);
        Console.SetError(writer);
        AppDomain.CurrentDomain.UnhandledException += (_, crash) => writer.WriteLine(crash.ExceptionObject);
    }
}
