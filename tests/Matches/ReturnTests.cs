/*
 * Checks what a returning client is told about the match. Both heroes are changed on the server
 * while the first player is gone; he then comes back through match.Return, and the copy of his
 * hero on the new client is compared with match.Blue, the one on the server. The match lives as
 * long as the test instance and is disposed with it.
 */
using System.Numerics;
using Tidehold.Engine.Net;
using Tidehold.Game.Net;
using Tidehold.Game.Simulation;
using static Tidehold.Game.Simulation.ConstantParameter;

namespace Tidehold.Matches.Tests;

/// <summary>A player whose game was closed starts it again and plays on.</summary>
public sealed class ReturnTests : IDisposable
{
    readonly TestMatch match = TestMatch.Start(players: 2, "Axolt", "Orca");

    public void Dispose() => match.Dispose();

    [Fact]
    public void His_hero_is_back_as_it_stands()
    {
        match.Players[0].Kill(match.Air);
        match.Do(() =>
        {
            match.Blue.Health -= 200;
            match.Blue.DamageShield = 50;
            match.Blue.Gold = 777;
            match.Blue.AddUniqueBuff(new PermanentBuff(BuffID_Boots_Speed, match.Blue, false));
            match.Red.AddUniqueBuff(new InvisibilityBuff(BuffID_Invisibility, match.Red, 10000));
        });
        match.Run(3);

        var player = match.Return(match.Players[0]);
        match.RunUntil(() => player.Peer.Run(() => PlayerControllerTidehold.instance) != null, within: 1);
        match.Run(0.2);

        var (hero, blue) = (player.Hero, match.Blue);
        Assert.Equal("Axolt", hero.entityName);
        // These values were set after he had gone, so his new client can only have them from the
        // server.
        Assert.Equal((blue.Health, blue.DamageShield, blue.Gold), (hero.Health, hero.DamageShield, hero.Gold));
        Assert.Equal(blue.GetCalculatedStats(StatsType.maxHealth), hero.GetCalculatedStats(StatsType.maxHealth));
        Assert.InRange(Vector3.Distance(blue.Object.Position, hero.Object.Position), 0, 0.1f);
        // The invisibility was also given in his absence, so his copy of Red must start out
        // unseen.
        Assert.False(player.Copy(match.Red)!.isSeen);
        Assert.Equal(Fraction.Blue, player.Manager.currentFraction);
    }
}
