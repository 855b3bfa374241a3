namespace Tidehold.Game.Catalogue;

/// <summary>A hero who is announced and can't be played. Only the menu knows him: no server and no backend.</summary>
/// <param name="Shadow">The model whose outline stands for him.</param>
public sealed record LockedHeroEntry(string TargetName, string HeroSku, string Title, string Shadow);

/// <summary>The file of all such heroes.</summary>
public sealed record LockedHeroFile(LockedHeroEntry[] Heroes);
