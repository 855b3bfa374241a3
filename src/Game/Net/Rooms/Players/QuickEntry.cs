namespace Tidehold.Game.Net;

/// <summary>
/// Goes the way into a match in the player's place, with the commands that the screens would send: asks for a match
/// unless it has a ticket, accepts it, and takes the wished hero or the first that is free.
/// </summary>
public sealed class QuickEntry
{
    const float SecondsToSpare = 10;

    readonly TideholdNetworkManager manager;
    readonly List<string> wishes;

    /// <param name="heroes">Heroes by preference.</param>
    /// <param name="pickDelay">Seconds for which others may choose a hero first.</param>
    /// <param name="spell">The battle spell; without one the server chooses.</param>
    public QuickEntry(TideholdNetworkManager manager, IEnumerable<string> heroes, double pickDelay = 0, string? spell = null)
    {
        this.manager = manager;
        wishes = [.. heroes];
        Spell = spell;
        var road = manager.road;
        road.OnEntered.Add(() =>
        {
            if (manager.CurrentTicketID == "") Player?.CmdStartMatchMakingRequest();
        });
        road.OnMatchFound.Add(_ => SayReady());
        road.OnHeroSelection.Add(() => manager.Run(WishInTurn(pickDelay)));
        road.OnHeroSelection.Add(SendSpell);
        road.OnCanSelectHero.Add(Answer);
    }

    /// <summary>It can be changed until the hero selection begins.</summary>
    public string? Spell { get; set; }

    /// <summary>Which of the hero's builds that suit the spell is taken; it wraps around.</summary>
    public int BuildChoice { get; init; }

    /// <summary>While this holds, others choose first, but not in the selection's last ten seconds.</summary>
    public Func<bool> WaitsFor { get; set; } = static () => false;

    PlayerTidehold? Player => manager.localPlayer;

    void SayReady() => Player?.CmdSendReadySignal(manager.currentGameroom!);

    void SendSpell()
    {
        if (Spell == null || Player is not { } player) return;
        player.selectedSpell = Spell;
        player.CmdSetSelectedSpell(Spell);
    }

    IEnumerator<Wait> WishInTurn(double pickDelay)
    {
        var clock = manager.Peer.Clock;
        var latest = clock.Now + (manager.road.Resumed?.SecondsLeft ?? TideholdNetworkManager.HeroSelectionSeconds) - SecondsToSpare;
        yield return Wait.Seconds((float)pickDelay);
        yield return Wait.Until(() => clock.Now >= latest || !WaitsFor());
        // A hero that a teammate still looks at comes last.
        var lookedAt = manager.road.Picks.Values.Select(static pick => pick.Hero).Intersect(wishes).ToList();
        wishes.RemoveAll(lookedAt.Contains);
        wishes.AddRange(lookedAt);
        Wish();
    }

    void Wish()
    {
        if (wishes.Count == 0) return;
        Player?.CmdSetSelectedHero(wishes[0]);
        SendBuild(wishes[0]);
        Player?.CmdCheckCanSelectHero(wishes[0]);
    }

    void Answer(bool can)
    {
        if (can)
        {
            SayReady();
            return;
        }
        if (wishes.Count > 0) wishes.RemoveAt(0);
        Wish();
    }

    void SendBuild(string hero)
    {
        if (Player is { } player && manager.catalogue.BuildsFor(hero, player.selectedSpell) is { Count: > 0 } builds)
            player.CmdSetSelectedBuild([.. builds[BuildChoice % builds.Count].Items]);
    }
}
