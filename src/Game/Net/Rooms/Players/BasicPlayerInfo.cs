using System.Globalization;

namespace Tidehold.Game.Net;

/// <summary>One player of a match, as every screen on the way into it and out of it needs him.</summary>
public sealed class BasicPlayerInfo
{
    /// <summary>Stands for a side before one is known.</summary>
    public const byte NoFraction = 255;

    public int connID;
    public string? username;
    public string? userID;
    public byte fraction;
    public string? currentHero;
    public string? spellName;
    public int profileIndex;
    public List<string>? selectedBuild = [];

    public BasicPlayerInfo()
    {
    }

    public BasicPlayerInfo(int con, string? username, string? userID, byte f, string? hero, List<string>? selectedBuild, string? spellName, int profile)
    {
        connID = con;
        this.username = username;
        this.userID = userID;
        fraction = f;
        currentHero = hero;
        this.selectedBuild = selectedBuild;
        this.spellName = spellName;
        profileIndex = profile;
    }

    /// <summary>The connection id as the server's calls name a player's card.</summary>
    public string CardKey => CardKeyOf(connID);

    public static string CardKeyOf(int connID) => connID.ToString(CultureInfo.InvariantCulture);
}
