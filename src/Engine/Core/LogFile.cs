using System.Text;

namespace Tidehold.Engine;

/// <summary>Sends all that a program prints to a file, for programs that run without a terminal.</summary>
public static class LogFile
{
    /// <summary>The environment variable that names the file.</summary>
    public const string Variable = "TIDEHOLD_LOG_FILE";

    public static void OpenIfAsked()
    {
        if (Environment.GetEnvironmentVariable(Variable) is not { Length: > 0 } path) return;
        var writer = TextWriter.Synchronized(Open(path));
        Console.SetOut(writer);
        Console.SetError(writer);
        AppDomain.CurrentDomain.UnhandledException += (_, crash) => writer.WriteLine(crash.ExceptionObject);
    }

    /// <summary>What a full disk doesn't take is dropped: no match ends for a line in a log.</summary>
    public static TextWriter Open(string path) =>
        new Lines(new FileStream(path, FileMode.Create, FileAccess.Write, FileShare.ReadWrite | FileShare.Delete, bufferSize: 0));

    sealed class Lines(FileStream file) : TextWriter
    {
        public override Encoding Encoding => Encoding.UTF8;

        public override void Write(char value) => Write([value]);

        public override void Write(char[] buffer, int index, int count) => Write(buffer.AsSpan(index, count));

        public override void Write(string? value) => Write(value.AsSpan());

        public override void WriteLine(string? value) => Write(value + NewLine);

        public override void Write(ReadOnlySpan<char> text)
        {
            try
            {
                file.Write(Encoding.GetBytes([.. text]));
            }
            catch (IOException)
            {
                // The next line may fit again.
            }
        }

        protected override void Dispose(bool disposing)
        {
            if (disposing) file.Dispose();
            base.Dispose(disposing);
        }
    }
}
