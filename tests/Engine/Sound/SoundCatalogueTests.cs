/*
 * Loads the effects and then the sounds from the game's own content folder, and asks the folder
 * afterwards whether anything was wrong.
 */
using Tidehold.Engine.Content;
using Tidehold.Engine.Effects;
using Tidehold.Engine.Sound;

namespace Tidehold.Engine.Tests.Sound;

public class SoundCatalogueTests
{
    [Fact]
    public void Every_sound_of_the_game_has_its_files_and_effects()
    {
        var content = ContentFolder.Find();

        var sounds = SoundCatalogue.Load(content, EffectCatalogue.Load(content));

        content.ThrowIfWrong();
        // Single fails on two sounds as well as on none.
        Assert.Equal("Sounds/SFX/In Game/Heroes/Bullock_strike", sounds.With("Casting_Ultimate_Bullock").Single().Clip.Name);
        Assert.Empty(sounds.With("nothing"));
    }
}
