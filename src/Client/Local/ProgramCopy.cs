namespace Tidehold.Client;

/// <summary>Programs run from a copy of their build, since Windows lets no new build replace the files of a running one.</summary>
static class ProgramCopy
{
    /// <summary>The program within its copy, which is made if this build has none yet. Older copies are deleted, whole or not.</summary>
    public static string Of(string program, string copies)
    {
        var source = Path.GetDirectoryName(program)!;
        var build = Directory.EnumerateFiles(source).Max(File.GetLastWriteTimeUtc);
        var copy = Path.Combine(copies, $"{build:yyyyMMdd-HHmmss-fff}");
        if (!Directory.Exists(copy))
        {
            if (Directory.Exists(copies))
                foreach (var old in Directory.GetDirectories(copies).Where(old => !old.StartsWith(copy))) TryDelete(old);
            Make(source, copy);
        }
        return Path.Combine(copy, Path.GetFileName(program));
    }

    static void Make(string source, string copy)
    {
        // It gets its name only when complete, so that no client starts half a copy.
        var draft = $"{copy}.{Guid.NewGuid():N}";
        try
        {
            foreach (var file in Directory.EnumerateFiles(source, "*", SearchOption.AllDirectories))
            {
                var target = Path.Combine(draft, Path.GetRelativePath(source, file));
                Directory.CreateDirectory(Path.GetDirectoryName(target)!);
                File.Copy(file, target);
            }
            Directory.Move(draft, copy);
        }
        catch (IOException) when (Directory.Exists(copy))
        {
            // Another client was faster.
        }
        finally
        {
            // Also what a full disk broke off.
            if (Directory.Exists(draft)) TryDelete(draft);
        }
    }

    static void TryDelete(string folder)
    {
        try
        {
            Directory.Delete(folder, recursive: true);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            // Still running; the next build tries again.
        }
    }
}
