using System.Text.Json;
using System.Xml.Linq;

namespace Tidehold.Dev;

/// <summary>The licence texts that must travel with the packages and the runtime in a published folder.</summary>
/// <param name="texts">The folder with the text of each licence that packages only name, as "MIT.txt".</param>
sealed class LicenceTexts(string texts)
{
    const string RuntimePrefix = "runtimepack.";

    static readonly string packages = Environment.GetEnvironmentVariable("NUGET_PACKAGES")
        ?? Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.UserProfile), ".nuget", "packages");

    /// <summary>Writes a folder "licences" into a published one, with a folder for each package that its programs use.</summary>
    public void CopyInto(string published)
    {
        foreach (var (name, version) in Directory.EnumerateFiles(published, "*.deps.json").SelectMany(PackagesIn).Distinct())
        {
            var package = Path.Combine(packages, name.ToLowerInvariant(), version);
            var target = Directory.CreateDirectory(Path.Combine(published, "licences", name)).FullName;
            foreach (var file in Directory.EnumerateFiles(package))
                if (IsLicence(file) || IsNotice(file)) File.Copy(file, Path.Combine(target, Path.GetFileName(file)), overwrite: true);
            if (!Directory.EnumerateFiles(target).Any(IsLicence)) File.WriteAllText(Path.Combine(target, "LICENSE.txt"), Named(Path.Combine(package, $"{name.ToLowerInvariant()}.nuspec")));
        }
    }

    static bool IsLicence(string file) => Path.GetFileName(file).StartsWith("licen", StringComparison.OrdinalIgnoreCase);

    /// <summary>About third parties; it doesn't hold the package's own licence.</summary>
    static bool IsNotice(string file) => Path.GetFileName(file).Contains("notice", StringComparison.OrdinalIgnoreCase);

    static IEnumerable<(string Name, string Version)> PackagesIn(string dependencies)
    {
        using var file = JsonDocument.Parse(File.ReadAllText(dependencies));
        foreach (var library in file.RootElement.GetProperty("libraries").EnumerateObject())
        {
            if (library.Value.GetProperty("type").GetString() is not ("package" or "runtimepack")) continue;
            var parts = library.Name.Split('/');
            yield return (parts[0].StartsWith(RuntimePrefix) ? parts[0][RuntimePrefix.Length..] : parts[0], parts[1]);
        }
    }

    /// <summary>The licence that a package names, under its copyright notice.</summary>
    string Named(string description)
    {
        var about = XDocument.Load(description).Descendants().ToLookup(static element => element.Name.LocalName, static element => element.Value);
        var file = Path.Combine(texts, $"{about["license"].FirstOrDefault()}.txt");
        if (!File.Exists(file)) throw new InvalidOperationException($"The licence of {Path.GetFileNameWithoutExtension(description)} is missing: {file}");
        var holder = about["copyright"].FirstOrDefault() ?? about["authors"].First();
        return $"Copyright: {holder}\n\n{File.ReadAllText(file)}";
    }
}
