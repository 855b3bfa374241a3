using Tidehold.Model;

namespace Tidehold.Game.Net;

/// <summary>One connected player, on the server and on his own client: their channel outside a match.</summary>
public sealed partial class PlayerTidehold : NetComponent, IUpdated
{
    /// <summary>Stands for a room, a lobby or a hero where there is none.</summary>
    public const string None = "NONE";

    /// <summary>Only its own client holds a replica, through all changes of scene.</summary>
    public static readonly Template Template = new("PlayerTidehold", static made =>
    {
        made.Add(new NetObject { IsPrivate = true });
        made.Add<PlayerTidehold>();
    });

    readonly Queue<Action> checkHeroesDuplicate = [];

    /// <summary>The connection that the player first came with; his card on every screen bears it.</summary>
    public int connID;
    public string? userID;
    public string currentGameroomID = None;
    public string currentLobbyID = None;
    public string selectedHero = "";
    public string confirmSelectedHero = "";
    public string selectedSpell = BattleSpells.Heal;
    public List<string> selectedBuild = [];

    /// <summary>Server: the player's side, once he is in a room.</summary>
    public Fraction currentFraction = Fraction.Neutral;

    /// <summary>The player's name, picture and rank, shared by all that know his user id.</summary>
    public TDHUserProfile? profile
    {
        get => userID == null ? null : Manager.allPlayerProfile.GetValueOrDefault(userID);
        set
        {
            if (!string.IsNullOrEmpty(userID) && value != null) Manager.allPlayerProfile[userID] = value;
        }
    }

    /// <summary>One hero request a frame, so that two requests for the same one are decided one after the other.</summary>
    public void Update()
    {
        if (checkHeroesDuplicate.TryDequeue(out var check)) check();
    }

    /// <summary>The player as the others of his match see him.</summary>
    public BasicPlayerInfo Describe() => new(connID, profile?.name, userID, (byte)currentFraction,
        selectedHero, selectedBuild, selectedSpell, profile?.icon ?? 0);

    /// <summary>The same at the first announcement, before anybody has chosen.</summary>
    public BasicPlayerInfo DescribeFound() => new(connID, profile?.name, userID, (byte)currentFraction, None, [], null, profile?.icon ?? 0);

    /// <summary>Goes on where the player's last connection broke off.</summary>
    public void TakeOver(PlayerTidehold old)
    {
        connID = old.connID;
        currentGameroomID = old.currentGameroomID;
        currentLobbyID = old.currentLobbyID;
        currentFraction = old.currentFraction;
        selectedHero = old.selectedHero;
        confirmSelectedHero = old.confirmSelectedHero;
        selectedSpell = old.selectedSpell;
        selectedBuild = old.selectedBuild;
    }

    /// <summary>The match is over for the player; only what he chose there is forgotten.</summary>
    public void LeaveRoom()
    {
        currentGameroomID = currentLobbyID = None;
        selectedHero = confirmSelectedHero = "";
        currentFraction = Fraction.Neutral;
        Owner!.Place = null;
    }

    static TideholdNetworkManager Manager => TideholdNetworkManager.instance;
}
