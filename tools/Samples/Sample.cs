using System.Reflection;

namespace Tidehold.Samples;

/// <summary>A screen with example data, for the gallery and for the test that opens every screen.</summary>
public sealed record Sample(string Name, string? Over, float[] Moments, Action<SampleStage> Fill)
{
    /// <summary>Every method marked with <see cref="SampleAttribute"/>.</summary>
    public static IReadOnlyList<Sample> All { get; } =
    [
        .. from type in typeof(Sample).Assembly.GetTypes()
           from method in type.GetMethods(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic)
           from mark in method.GetCustomAttributes<SampleAttribute>()
           select new Sample(mark.Name, mark.Over, mark.Moments, method.CreateDelegate<Action<SampleStage>>()),
    ];

    public void Show(SampleStage stage) => stage.Peer.Run(() => Fill(stage));
}
