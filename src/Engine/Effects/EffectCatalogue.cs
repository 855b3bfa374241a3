using System.Diagnostics.CodeAnalysis;
using Tidehold.Engine.Content;
using Tidehold.Engine.Views;

namespace Tidehold.Engine.Effects;

/// <summary>Every visual effect of the game, by the name that the game calls.</summary>
public sealed class EffectCatalogue
{
    public const string Folder = "effects";
    public const string AtlasPicture = Folder + "/shared/atlas.png";

    readonly Dictionary<string, EffectRecipe> effects;

    internal EffectCatalogue(Dictionary<string, EffectRecipe> effects, EffectPaint[] sides)
    {
        this.effects = effects;
        SidePaints = sides;
    }

    public IReadOnlyCollection<EffectRecipe> All => effects.Values;

    /// <summary>What a layer painted by its side takes, for each <see cref="ViewSide"/>.</summary>
    public EffectPaint[] SidePaints { get; }

    public bool TryFind(string name, [NotNullWhen(true)] out EffectRecipe? effect) => effects.TryGetValue(name, out effect);

    /// <summary>Reads content/effects; whatever is wrong there goes to the folder's errors and is left out.</summary>
    public static EffectCatalogue Load(ContentFolder content) => new EffectReader(content).Read();
}
