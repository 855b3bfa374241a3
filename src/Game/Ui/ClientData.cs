using Tidehold.Engine.Content;
using Tidehold.Engine.Effects;
using Tidehold.Engine.Sound;
using Tidehold.Engine.Widgets;

namespace Tidehold.Game.Ui;

/// <summary>What only clients need from content: how the game looks and sounds, and its screens.</summary>
public sealed class ClientData
{
    public ClientData(ContentFolder content)
    {
        Effects = EffectCatalogue.Load(content);
        Sounds = SoundCatalogue.Load(content, Effects);
        Screens = new ScreenStore(content);
        content.ThrowIfWrong();
    }

    public EffectCatalogue Effects { get; }
    public SoundCatalogue Sounds { get; }
    public ScreenStore Screens { get; }
}
