namespace Tidehold.Game.Backend.Assets;

/// <summary>A load or download on its way. One that fails is complete too.</summary>
public sealed class AssetLoad
{
    /// <summary>From 0 to 1.</summary>
    public float Fraction { get; set; }

    public bool IsComplete { get; private set; }

    /// <summary>Why it failed; null while it runs and when it succeeded.</summary>
    public string? Failure { get; private set; }

    public void Complete(string? failure = null)
    {
        Fraction = failure == null ? 1 : Fraction;
        Failure = failure;
        IsComplete = true;
    }
}
