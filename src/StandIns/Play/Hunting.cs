using static Tidehold.Game.Simulation.JungleCampSpawner;

namespace Tidehold.StandIns;

/// <summary>When a hero leaves its lane for a monster: the hunter for his camps, a party for the Dragon and the Boss.</summary>
sealed class Hunting
{
    /// <summary>A round leaves some camps standing, for a player who wants them.</summary>
    const int CampsInRound = 4;

    const double SecondsInLane = 25, LongestWait = 20, SecondsAfterVainWait = 60;

    /// <summary>The share of his health with which a hero still joins a raid.</summary>
    const float FitHealth = 0.5f;

    /// <summary>Distances from a camp: where a party gathers, where an enemy calls a raid off, and from where a monster doesn't give up.</summary>
    const float AtPit = 13, Contested = 18, InsideLeash = 6;

    /// <summary>From this minute on the side stays together and leaves the camps.</summary>
    const int LastRoundMinute = 15;

    static readonly (JungleType Type, int FromMinute, int Heroes)[] raids = [(JungleType.Boss, 12, 4), (JungleType.Dragon, 6, 2)];

    HeroBase hero = null!;
    Surroundings around = null!;
    JungleEntity? camp;
    int campsTaken;
    double nextRound, nextRaid;
    double? waitingSince;

    /// <summary>The monster to attack now; null when there is none or it is still too far.</summary>
    public JungleEntity? Prey { get; private set; }

    /// <summary>Where to walk to; null when the hero belongs in its lane.</summary>
    public Vector3? Goal { get; private set; }

    double Now => hero.Peer.Clock.Now;

    public static bool IsHunter(HeroBase hero) => hero.selectedSpell is FuriosmentSpell;

    /// <summary>Of a side of three or more, the last one to join takes the jungle spell.</summary>
    public static bool TakesJungleSpell(List<BasicPlayerInfo> players, string? userID) =>
        players.GroupBy(static player => player.fraction).Any(side => side.Count() >= 3 && side.Last().userID == userID);

    public void Plan(HeroBase looker, Surroundings surroundings, int gameTick)
    {
        (hero, around, Prey, Goal) = (looker, surroundings, null, null);
        if (around.IsNeededAtBase) return;
        var minute = gameTick / ConstantParameter.TickRate / 60;
        foreach (var raid in raids)
            if (minute >= raid.FromMinute && Now >= nextRaid && Raid(raid.Type, raid.Heroes)) return;
        // An enemy who shows himself at the pit now and then doesn't make the wait begin anew.
        if (!around.Monsters.Any(monster => monster is GreatMonster && hero.DistanceTo(monster) < Contested)) waitingSince = null;
        if (IsHunter(hero) && minute < LastRoundMinute && Now >= nextRound) GoRound();
    }

    /// <summary>True when the hero has a part in a raid on that monster by a party of that size.</summary>
    bool Raid(JungleType type, int size)
    {
        if (around.Monsters.FirstOrDefault(monster => monster.campParent?.jungleType == type) is not { } prey) return false;
        var pit = prey.campParent!.Object.Position;
        if (around.Heroes.Any(other => other.fraction != hero.fraction && other.DistanceTo(pit) < Contested)) return false;
        var friends = around.Heroes.Where(other => other.fraction == hero.fraction).ToList();
        var isUnderWay = prey.GetHealthPercent() < 1 && friends.Count(other => other.DistanceTo(pit) < AtPit) * 2 > size;
        if (isUnderWay && hero.DistanceTo(pit) < AtPit)
        {
            (Prey, waitingSince) = (prey, null);
            return true;
        }
        var party = friends.Where(static other => other.GetHealthPercent() >= FitHealth).OrderBy(other => other.DistanceTo(pit)).Take(size).ToList();
        if (party.Count < size || !party.Contains(hero) || around.IsNeededAtTower) return false;
        if (party.TrueForAll(other => other.DistanceTo(pit) < AtPit)) Prey = prey;
        else if (hero.DistanceTo(pit) >= AtPit - 2) Goal = pit;
        else if (Now - (waitingSince ??= Now) < LongestWait) Goal = hero.Object.Position;
        // One of the party is a player with other plans.
        else nextRaid = Now + SecondsAfterVainWait;
        return Prey != null || Goal != null;
    }

    void GoRound()
    {
        if (camp is { IsDead: true } or { IsRemoved: true })
        {
            camp = null;
            if (++campsTaken % CampsInRound == 0)
            {
                nextRound = Now + SecondsInLane;
                return;
            }
        }
        camp ??= around.Monsters.Where(IsFree).MinBy(monster => hero.DistanceTo(monster));
        if (camp?.campParent is not { } home) return;
        if (hero.DistanceTo(home.Object.Position) > InsideLeash) Goal = home.Object.Position;
        else Prey = camp;
    }

    /// <summary>A camp of the own half or the river that no teammate is near.</summary>
    bool IsFree(JungleEntity monster) => monster is not GreatMonster && monster.campParent?.jungleFraction != hero.fraction.Opponent()
        && !around.Heroes.Any(other => other != hero && other.DistanceTo(monster) < InsideLeash * 2);
}
