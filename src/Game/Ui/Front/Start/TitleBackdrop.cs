using Tidehold.Engine.Widgets;

namespace Tidehold.Game.Ui.Front;

/// <summary>The heroes on the causeway under the game's name: what the intro builds up, and start-up and log-in stand on.</summary>
public sealed class TitleBackdrop : Component
{
    const float SceneryAt = 0, FirstHeroAt = 1.6f, SecondsBetweenHeroes = 0.5f, LogoAt = 5.2f;
    const float ScenerySeconds = 1.8f, HeroSeconds = 0.5f, LogoSeconds = 1.2f;

    readonly Image scenery = null!, logo = null!;
    readonly List<Image> hero = null!;

    public static TitleBackdrop? instance => Peer.Current.Find<TitleBackdrop>();

    public bool HasLogo
    {
        set => logo.IsShown = value;
    }

    /// <summary>Shows the picture as it stands so many seconds into the intro.</summary>
    public void ShowAt(float seconds)
    {
        scenery.Opacity = Share(SceneryAt, ScenerySeconds);
        for (var i = 0; i < hero.Count; i++) hero[i].Opacity = Share(FirstHeroAt + i * SecondsBetweenHeroes, HeroSeconds);
        // The letters rise out of the tide line.
        logo.FillAmount = logo.Opacity = Share(LogoAt, LogoSeconds);

        float Share(float from, float duration) => Math.Clamp((seconds - from) / duration, 0, 1);
    }

    protected override void OnCreated()
    {
        Peer.Install(this);
        Screens.Current!.Show("front/title", this);
    }
}
