/*
 * Stands in as the first player's sound player and counts the one-shot clips for an upgradable
 * skill, to show that a level-up followed by a burst of cooldown messages sounds once.
 */
using Tidehold.Engine.Sound;

namespace Tidehold.Matches.Tests.Panels;

public sealed class UpgradeSoundTests : ISoundPlayer
{
    int upgrades;

    [Fact]
    public void A_level_up_sounds_once_however_many_cooldowns_follow_while_its_point_is_unspent()
    {
        using var match = TestMatch.Start();
        match.Players[0].Peer.State<SoundStage>().Player = this;
        var controller = match.Match.allPlayers[0];
        match.Do(() =>
        {
            // The level-up comes first and skill level 0 leaves its point unspent, so each
            // cooldown message finds a reason to sound again.
            controller.RpcHeroLevelUp(2);
            for (var i = 0; i < 3; i++) controller.RpcSetSkillCooldown(BaseSkill.SkillType.Skill1, skillLevel: 0, skillCooldownTick: 0);
        });
        match.Run(0.2);
        Assert.Equal(1, upgrades);
    }

    void ISoundPlayer.PlayOnce(SoundSource source, SoundClip clip) => upgrades += clip.Name.EndsWith(ConstantParameter.SFX_Can_Upgrade_Skill) ? 1 : 0;
    void ISoundPlayer.Play(SoundSource source, SoundClip clip) { }
    void ISoundPlayer.PlayAt(SoundClip clip, Vector3 place, bool isMine) { }
    void ISoundPlayer.Stop(SoundSource source) { }
}
