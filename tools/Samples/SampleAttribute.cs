namespace Tidehold.Samples;

/// <summary>
/// Marks a static method that opens a screen by its real class and fills it: <c>static void Shop(SampleStage stage)</c>.
/// Every layout needs one of its own name, as "front/message"; further states of a screen take any other name.
/// </summary>
[AttributeUsage(AttributeTargets.Method, AllowMultiple = true)]
public sealed class SampleAttribute(string name) : Attribute
{
    public string Name => name;

    /// <summary>The gallery's subject that is drawn behind it, as "fight".</summary>
    public string? Over { get; set; }

    /// <summary>When pictures are taken, in seconds.</summary>
    public float[] Moments { get; set; } = [0.6f];
}
