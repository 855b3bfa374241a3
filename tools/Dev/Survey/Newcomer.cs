using Tidehold.Game;

namespace Tidehold.Dev.Survey;

/// <summary>Who may take Blue's first seat in place of a stand-in: somebody without a rank.</summary>
public enum Newcomer
{
    /// <summary>A model of one who plays his first matches. His side should win 45 to 65 % of them, alone and in five against five.</summary>
    Beginner,

    /// <summary>He stays at the fountain. His side should win less often than a beginner's.</summary>
    Idle,
}

static class Newcomers
{
    static readonly Habits beginner = new() { SecondsBetweenThoughts = 1, SkillUse = 1 / 3f, Dodging = 0, HomeBelow = 0.12f };

    public static Newcomer? Option(CommandLine arguments) =>
        arguments.Option("newcomer") is { } name ? Enum.Parse<Newcomer>(name, ignoreCase: true) : null;

    /// <summary>Once the match runs. Red's stand-ins know whom they meet.</summary>
    public static void Join(this Newcomer newcomer, MatchSimulation simulation, GameData data)
    {
        var sides = simulation.Players.ToLookup(static player => player.Peer.Run(static () => TideholdNetworkManager.instance.currentFraction));
        var seat = sides[Fraction.Blue].First();
        if (newcomer == Newcomer.Idle) seat.Peer.Run(seat.Pilot.Remove);
        else seat.Play(beginner);
        var strength = Strength.Against(sides[Fraction.Blue].Select(player => player == seat ? 0 : default(int?)), data.Catalogue.Ranks);
        foreach (var opponent in sides[Fraction.Red]) opponent.Play(Habits.At(strength));
    }

    static void Play(this StandIn player, Habits habits) => player.Peer.Run(() => player.Pilot.Take(habits));
}
