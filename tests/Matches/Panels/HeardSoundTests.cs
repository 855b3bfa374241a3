/*
 * Counts the one-shot sounds that the first player's client plays. The test class is itself the
 * sound player: Start installs it in that client's SoundStage, PlayOnce notes the clip's name and
 * Times counts the names by their ending. What goes through Play or PlayAt is not noted.
 */
using Tidehold.Engine.Sound;
using static Tidehold.Game.Simulation.ConstantParameter;

namespace Tidehold.Matches.Tests.Panels;

public sealed class HeardSoundTests : ISoundPlayer
{
    readonly List<string> heard = [];

    [Fact]
    public void A_level_up_sounds_once_however_many_cooldowns_follow_while_its_point_is_unspent()
    {
        using var match = Start();
        var controller = match.Match.allPlayers[0];
        match.Do(() =>
        {
            controller.RpcHeroLevelUp(2);
            for (var i = 0; i < 3; i++) controller.RpcSetSkillCooldown(BaseSkill.SkillType.Skill1, skillLevel: 0, skillCooldownTick: 0);
        });
        match.Run(0.2);
        Assert.Equal(1, Times(SFX_Can_Upgrade_Skill));
    }

    [Fact]
    public void Only_a_recall_that_is_broken_off_sounds_so()
    {
        using var match = Start();
        var hands = match.HandsOf(match.Players[0]);
        hands.Strike(Key.B);
        // Long enough for an undisturbed recall to run to its end, which must not sound like a
        // broken one.
        match.Run(8);
        Assert.Equal(0, Times(SFX_Recall_Broken));

        hands.Strike(Key.B);
        match.Run(2);
        // Loss of health two seconds into the second recall breaks it off.
        match.Do(() => match.Blue.Health /= 2);
        match.Run(0.5);
        Assert.Equal(1, Times(SFX_Recall_Broken));
    }

    [Fact]
    public void A_shield_sounds_while_it_holds_and_when_it_breaks()
    {
        using var match = Start();
        // Raised, partly used up, gone. The half second after each value lets the client meet it
        // by itself.
        foreach (var shield in (float[])[300, 200, 0])
        {
            match.Do(() => match.Blue.DamageShield = shield);
            match.Run(0.5);
        }
        Assert.Equal((1, 1), (Times(SFX_Hit_Shielded), Times(SFX_Shield_Break)));
    }

    [Fact]
    public void A_tower_warns_once_when_it_takes_aim_at_the_own_hero()
    {
        using var match = Start();
        var tower = match.Match.Scene.Find<Battlefield>()!.Red.TowerManagers[1].towers[^1];
        // Four units from the tower, towards the hero's own nexus, he is near enough to be aimed
        // at. Two seconds leave time for a repeated warning to show up in the count.
        match.Do(() => match.Blue.Warp(tower.Object.Position + Turn.Unit(match.Match.blueNexus!.Object.Position - tower.Object.Position) * 4));
        match.Run(2);
        Assert.Equal(1, Times(SFX_Tower_Warning));
    }

    TestMatch Start()
    {
        var match = TestMatch.Start();
        // Waits until the hero is no longer frosting before it starts to listen, so sounds from
        // before that are not counted.
        match.RunUntil(() => !match.Blue.isFrosting, within: 10);
        match.Players[0].Peer.State<SoundStage>().Player = this;
        return match;
    }

    int Times(string sound) => heard.Count(name => name.EndsWith(sound));

    void ISoundPlayer.PlayOnce(SoundSource source, SoundClip clip) => heard.Add(clip.Name);
    void ISoundPlayer.Play(SoundSource source, SoundClip clip) { }
    void ISoundPlayer.PlayAt(SoundClip clip, Vector3 place, bool isMine) { }
    void ISoundPlayer.Stop(SoundSource source) { }
}
