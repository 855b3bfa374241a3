using Tidehold.Engine.Net;
using Tidehold.Game.Net;
using Tidehold.Game.Simulation;

namespace Tidehold.Game.Tests.Rooms;

/// <summary>A match whose players have come in and whose clock runs. Nobody steers the heroes.</summary>
public sealed class RunningMatch : IDisposable
{
    const double StartUpSeconds = 25;

    public RunningMatch(int teamSize = 1, Action<RoomServer>? prepare = null)
    {
        Rooms = new RoomServer(teamSize);
        prepare?.Invoke(Rooms);
        string[] heroes = ["Axolt", "Yano", "Zezi", "Orca", "Tazia"];
        for (var i = 0; i < teamSize * 2; i++) Rooms.Join(heroes);
        Rooms.RunUntil(() => Rooms.Manager.gamerooms.Values.FirstOrDefault()?.gameplayManager is { isCompleteInitialize: true }, StartUpSeconds);
        Match = Rooms.Room.gameplayManager!;
        Sent = new SentCalls(Rooms.Server.Peer);
    }

    public RoomServer Rooms { get; }
    public GameplayManager Match { get; }

    /// <summary>What the server told the players since the match began.</summary>
    public SentCalls Sent { get; }

    public HeroBase Blue => Match.blueHeroes[0];
    public HeroBase Red => Match.redHeroes[0];

    public void Do(Action action) => Rooms.Server.Peer.Run(action);

    /// <summary>One hero strikes another with all it takes.</summary>
    public void Kill(LivingEntity killer, HeroBase victim) => Do(() =>
        killer.PhysicalDamageCalculation(0, 1e6f, killer, victim, DamageType.Normal_True_Physical_Damage));

    public void Dispose() => Rooms.Dispose();
}
