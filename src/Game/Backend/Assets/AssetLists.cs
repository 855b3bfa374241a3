namespace Tidehold.Game.Backend.Assets;

/// <summary>Which addresses the game preloads. The texts hold addresses separated by commas.</summary>
public sealed record AssetLists
{
    public string csvJungleVfx { get; init; } = "";
    public string csvTexture { get; init; } = "";
    public string csvSprite { get; init; } = "";
    public string csvHeroes { get; init; } = "";
    public string csvSounds { get; init; } = "";
    public string csvObjectPooler { get; init; } = "";

    /// <summary>Object templates.</summary>
    public IReadOnlyList<string> paths { get; init; } = [];

    public IReadOnlyList<string> entityPaths { get; init; } = [];
    public IReadOnlyList<string> itemPaths { get; init; } = [];
}
