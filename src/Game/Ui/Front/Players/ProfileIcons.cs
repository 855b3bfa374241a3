using Tidehold.Game.Catalogue;

namespace Tidehold.Game.Ui.Front;

/// <summary>What a profile's icon number stands for. An unknown number shows as 0 does.</summary>
public static class ProfileIcons
{
    public const string defaultPic = "portrait-default";

    /// <summary>Who stands in the menu and the lobby for a player whose icon is no hero that can be played.</summary>
    const string DefaultFigure = "Tazia";

    /// <summary>The entity of each icon number.</summary>
    public static IReadOnlyList<string> profilePicDictionary { get; } =
        ["DefaultProfile", "Axolt", "Zezi", "Bullock", "Dotler", "Derade", "Mapius", "Mora", "Orca", "Tazia", "Yano"];

    public static string GetProfileSprite(int imageIndex) => EntityOf(imageIndex)?.targetPlayerProfile ?? defaultPic;

    /// <summary>The whole hero of an icon.</summary>
    public static string? FigureOf(int imageIndex) =>
        (EntityOf(imageIndex) is { targetShowProfileLock: null } hero ? hero : EntityUI.Of(DefaultFigure))?.targetFullBody;

    static AllTargetUI? EntityOf(int index) => index > 0 && index < profilePicDictionary.Count ? EntityUI.Of(profilePicDictionary[index]) : null;
}
