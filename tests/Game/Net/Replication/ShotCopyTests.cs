/*
 * Follows the shots of a blue archer at a red minion six units away, on the server and in the red
 * player's copy of the scene. Both tests fire by setting attackTarget and calling OnAttack on the
 * server, then step a few frames to catch the shot in the air and some more to see it gone. The
 * first looks at what red sees, the second at how the server uses one shot object again.
 */
using Tidehold.Engine.Content;
using Tidehold.Engine.Effects;
using Tidehold.Engine.Views;
using Tidehold.Game.Backend.Assets;

namespace Tidehold.Game.Tests.Net.Replication;

public sealed class ShotCopyTests : IDisposable
{
    readonly Stage stage = new();

    [Fact]
    public void A_players_copy_of_a_shot_flies_by_itself_in_the_colour_of_its_side()
    {
        // Red alone gets the effect, since the EffectView is looked for in red's scene.
        GiveEffects(stage.Red, "Shot_Minion");
        var target = stage.Spawn<LivingEntity>("MinionMelee", Fraction.Red, new Vector3(0, 0, 6));
        var archer = stage.Spawn<LivingEntity>("MinionRange", Fraction.Blue);
        stage.Server.Run(() =>
        {
            archer.attackTarget = target;
            archer.OnAttack(target);
        });
        // After 0.2 seconds the shot must be under way, between 1 and 4 on its path to 6.
        stage.Frames(4);

        var shot = stage.Red.Scenes.Loaded[0].Find<AttackEntity>()!;
        Assert.Equal(Stage.Copy(stage.Red, target).Object, shot.target);
        Assert.InRange(shot.Object.Position.Z, 1, 4);
        Assert.Equal(ViewSide.Enemy, shot.Object.GetInChildren<EffectView>()!.Side);

        // With these it is 0.8 seconds since the attack, time enough to hit and vanish.
        stage.Frames(12);
        Assert.Null(stage.Red.Scenes.Loaded[0].Find<AttackEntity>());
        Assert.True(target.Health < target.GetCalculatedStats(StatsType.maxHealth));
    }

    [Fact]
    public void A_spent_shot_flies_again_as_a_new_one()
    {
        var target = stage.Spawn<LivingEntity>("MinionMelee", Fraction.Red, new Vector3(0, 0, 6));
        var archer = stage.Spawn<LivingEntity>("MinionRange", Fraction.Blue);
        var shots = new HashSet<AttackEntity>();
        var ids = new HashSet<uint>();
        var hits = 0;
        target.onGetDamageCallback.Add((_, _, _) => hits++);
        // Each round lasts 4 + 16 frames, one second, so a shot is spent before the next is fired.
        for (var i = 0; i < 3; i++)
        {
            stage.Server.Run(() =>
            {
                archer.attackTarget = target;
                archer.OnAttack(target);
            });
            stage.Frames(4);
            // The server's shot is picked up in flight, while it carries the network id of this
            // round.
            var shot = stage.Server.Scenes.Loaded[0].Find<AttackEntity>()!;
            shots.Add(shot);
            ids.Add(shot.netController!.NetId);
            Assert.NotNull(stage.Red.Scenes.Loaded[0].Find<AttackEntity>());
            stage.Frames(16);
            Assert.Null(stage.Red.Scenes.Loaded[0].Find<AttackEntity>());
        }
        // Sets drop what is equal: three rounds leave one shot object, but three network ids, and
        // the target was hit three times.
        Assert.Equal((1, 3, 3), (shots.Count, ids.Count, hits));

        // The spent shot must go when its archer is removed, or it would be left behind on the
        // server.
        stage.Server.Run(archer.Object.Remove);
        stage.Frames(2);
        Assert.All(shots, static shot => Assert.True(shot.IsRemoved));
    }

    /// <summary>
    /// Runs in the player's context. A name that the catalogue lacks fails the test here and not
    /// later as a missing view.
    /// </summary>
    static void GiveEffects(Peer player, params string[] names) => player.Run(() =>
    {
        var effects = EffectCatalogue.Load(ContentFolder.Find());
        var assets = new LocalAssets();
        foreach (var name in names)
        {
            Assert.True(effects.TryFind(name, out var effect));
            assets.Add(name, EffectTemplate.Of(effect));
        }
        player.Scenes.Lasting.Create("Assets", made => made.Add(new AssetManager(assets, new AssetLists { paths = names })));
    });

    public void Dispose() => stage.Dispose();
}
