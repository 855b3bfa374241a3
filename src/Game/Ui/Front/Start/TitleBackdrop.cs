using Tidehold.Engine.Widgets;

namespace Tidehold.Game.Ui.Front;

/// <summary>The heroes on the causeway under the game's name: what the intro builds up, and start-up and log-in stand on.</summary>
public sealed class TitleBackdrop : Component
{
    const float SecondsBetweenStages = 1.1f, FirstHeroAt = 3.1f, SecondsBetweenHeroes = 0.35f, LogoAt = 5.6f;
    const float StageSeconds = 1, HeroSeconds = 0.5f, LogoSeconds = 1.2f;

    /// <summary>The sea, then with its towers, then with the causeway. Each covers the one before.</summary>
    readonly List<Image> scenery = null!;

    readonly Image logo = null!;
    readonly List<Image> hero = null!;

    public static TitleBackdrop? instance => Peer.Current.Find<TitleBackdrop>();

    public bool HasLogo
    {
        set => logo.IsShown = value;
    }

    /// <summary>Shows the picture as it stands so many seconds into the intro.</summary>
    public void ShowAt(float seconds)
    {
        for (var i = 0; i < scenery.Count; i++)
        {
            scenery[i].Opacity = Stage(i);
            scenery[i].IsShown = i == scenery.Count - 1 || Stage(i + 1) < 1;
        }
        for (var i = 0; i < hero.Count; i++) hero[i].Opacity = Share(FirstHeroAt + i * SecondsBetweenHeroes, HeroSeconds);
        // The letters rise out of the tide line.
        logo.FillAmount = logo.Opacity = Share(LogoAt, LogoSeconds);

        float Stage(int number) => Share(number * SecondsBetweenStages, StageSeconds);

        float Share(float from, float duration) => Math.Clamp((seconds - from) / duration, 0, 1);
    }

    protected override void OnCreated()
    {
        Peer.Install(this);
        Screens.Current!.Show("front/title", this);
    }
}
