/*
 * Checks that a minion's fall is heard at its place if the player sees the minion, and not
 * otherwise. The test puts an Ear in place of blue's sound player, gives him the one clip and sets
 * the death animation on his copies of two minions. Ear notes only what is played at a place and
 * ignores the other calls.
 */
using Tidehold.Engine.Sound;
using Tidehold.Game.Backend.Assets;
using Tidehold.Game.Tests.Net.Replication;

namespace Tidehold.Game.Tests.Net;

public sealed class UnitSoundTests : IDisposable
{
    const string Fall = "Sounds/SFX/In Game/Units/minion_fall";

    readonly Stage stage = new();

    [Fact]
    public void A_player_hears_a_minion_fall_where_he_sees_it()
    {
        var ear = new Ear();
        var player = stage.Blue;
        player.State<SoundStage>().Player = ear;
        var assets = new LocalAssets().Add(Fall, new SoundClip(Fall, [], 1, new SoundKind(1, 1, 1)));
        player.Run(() => player.Scenes.Lasting.Create("assets", made => made.Add(new AssetManager(assets, new AssetLists { csvSounds = Fall }))));
        var seen = stage.Spawn<LivingEntity>("MinionMelee", Fraction.Blue, new Vector3(4, 0, 2));
        // A red unit this far from blue's minion is out of his sight.
        var unseen = stage.Spawn<LivingEntity>("MinionMelee", Fraction.Red, new Vector3(80, 0, 80));
        foreach (var minion in new[] { seen, unseen }) Stage.Copy(player, minion).anim!.Set("isDead", true);
        player.Frame(0.05);
        // The list must match exactly, so a sound from the unseen minion would fail as a second
        // entry.
        Assert.Equal([(Fall, new Vector3(4, 0, 2))], ear.Heard);
    }

    public void Dispose() => stage.Dispose();

    sealed class Ear : ISoundPlayer
    {
        public List<(string, Vector3)> Heard { get; } = [];
        public void Play(SoundSource source, SoundClip clip) { }
        public void PlayOnce(SoundSource source, SoundClip clip) { }
        public void PlayAt(SoundClip clip, Vector3 place, bool isMine) => Heard.Add((clip.Name, place));
        public void Stop(SoundSource source) { }
    }
}
