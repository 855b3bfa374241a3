namespace Tidehold.Game.Net;

/// <summary>The scenes that players are sent to.</summary>
public static class SceneNames
{
    public const string Intro = "Scene/IntroScene";

    /// <summary>Start-up and log-in without the intro.</summary>
    public const string Start = "Scene/StartScene";

    public const string MainMenu = "Scene/MainMenuScene";
    public const string HeroSelection = "Scene/HeroSelectionScene";
    public const string Match = "Scene/ClientTidehold";
}
