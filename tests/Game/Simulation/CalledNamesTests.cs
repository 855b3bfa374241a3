/*
 * Compares the names held as constants in ConstantParameter with the effects and sounds in the
 * content folder, so that a misspelt or missing one fails here. Constants picks them by
 * reflection, and each is passed on as the message of its assertion.
 */
using System.Reflection;
using Tidehold.Engine.Content;
using Tidehold.Engine.Effects;
using Tidehold.Engine.Sound;
using Tidehold.Game.Catalogue;

namespace Tidehold.Game.Tests.Simulation;

public class CalledNamesTests
{
    /// <summary>
    /// The filter looks at the field's name, not its value. A matching field must be const, since
    /// GetRawConstantValue throws for other static fields.
    /// </summary>
    static IEnumerable<string> Constants(Func<string, bool> isMeant) =>
        typeof(ConstantParameter).GetFields(BindingFlags.Public | BindingFlags.Static)
            .Where(f => f.FieldType == typeof(string) && isMeant(f.Name)).Select(f => (string)f.GetRawConstantValue()!);

    [Fact]
    public void Every_effect_and_sound_that_the_game_calls_is_in_the_content()
    {
        var content = ContentFolder.Find();
        var effects = EffectCatalogue.Load(content);
        var sounds = SoundCatalogue.Load(content, effects);

        Assert.All(Constants(name => name.Contains("vfx", StringComparison.OrdinalIgnoreCase)), name => Assert.True(effects.TryFind(name, out _), name));
        // Effect sounds are looked up below Sounds/, music by its bare name.
        Assert.All(Constants(name => name.StartsWith("SFX_")), name => Assert.True(sounds.Find($"Sounds/{name}") != null, name));
        Assert.All(Constants(name => name.StartsWith("BGM_")), name => Assert.True(sounds.Find(name) != null, name));
        Assert.All(new GameData(content).Catalogue.Heroes, hero => Assert.NotNull(sounds.Find($"Sounds/{AllTargetUI.From(hero).targetSelectedSound}")));
    }
}
