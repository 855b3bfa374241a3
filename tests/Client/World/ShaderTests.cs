/*
 * Searches the GLSL sources embedded in the client's assembly for smoothstep calls and compares
 * their two edges.
 */
using System.Globalization;
using System.Text.RegularExpressions;
using Tidehold.Client.World;

namespace Tidehold.Client.Tests.World;

public sealed partial class ShaderTests
{
    /// <summary>GLSL leaves the opposite undefined: one graphics card draws it, another doesn't.</summary>
    [Fact]
    public void Every_smoothstep_goes_from_its_lower_edge_to_its_upper()
    {
        var assembly = typeof(WorldPainter).Assembly;
        foreach (var file in assembly.GetManifestResourceNames().Where(static name => name.EndsWith(".glsl")))
        {
            using var reader = new StreamReader(assembly.GetManifestResourceStream(file)!);
            foreach (Match step in Step.Matches(reader.ReadToEnd()))
                Assert.True(Edge(step, 1) < Edge(step, 2), $"{file}: {step.Value}");
        }
    }

    /// <summary>
    /// GLSL writes a decimal point, whatever the culture of the machine.
    /// </summary>
    static float Edge(Match step, int group) => float.Parse(step.Groups[group].ValueSpan, CultureInfo.InvariantCulture);

    /// <summary>
    /// Matches calls whose edges are both plain numbers: "smoothstep(0.2, 0.8, x)" gives 0.2 and
    /// 0.8.
    /// </summary>
    [GeneratedRegex(@"smoothstep\((-?[\d.]+), (-?[\d.]+),")]
    private static partial Regex Step { get; }
}
