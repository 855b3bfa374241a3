/*
 * Checks how effects that the server orders through a hero's player controller appear on the blue
 * player's copy of that hero, and how they move, hide and end there. The constructor loads the
 * effects of the content folder into both clients, spawns a red hero and takes blue's copy, whose
 * vfxSubscribed list the tests read. Tell makes a call on the server and lets two frames pass, so
 * the list may be read straight after it.
 */
using Tidehold.Engine.Content;
using Tidehold.Engine.Effects;
using Tidehold.Engine.Views;
using Tidehold.Game.Backend.Assets;
using Tidehold.Game.Net;
using Tidehold.Game.Tests.Net.Replication;

namespace Tidehold.Game.Tests.Net;

public sealed class HeroEffectTests : IDisposable
{
    readonly Stage stage = new();
    readonly HeroBase hero;
    readonly HeroBase copy;

    public HeroEffectTests()
    {
        foreach (var player in new[] { stage.Blue, stage.Red }) Load(player);
        // The set-up goes into the template that Spawn registers with each peer, so it is not
        // limited to the server's own hero.
        hero = stage.Spawn<HeroBase>("Axolt", Fraction.Red, new Vector3(3, 0, 3), (made, unit) => unit.playerController = made.Add<PlayerControllerTidehold>());
        copy = Stage.Copy(stage.Blue, hero);
        // A red unit's copy starts out unseen for blue, so it is made visible by hand.
        copy.isSeen = true;
    }

    [Fact]
    public void An_effect_takes_its_heros_side_and_ends_by_its_name()
    {
        Tell(player => player.RpcHeroSpawnVfx("Skill1_Axolt_Barrier", hero.Object, -1, false, false));
        // The same order comes twice, yet the list must hold one effect.
        Tell(player => player.RpcHeroSpawnVfx("Skill1_Axolt_Barrier", hero.Object, -1, false, false));
        var effect = Assert.Single(copy.vfxSubscribed);
        Assert.Equal((ViewSide.Enemy, copy.Object), (effect.model!.Get<EffectView>()!.Side, effect.Object.Parent));

        // The last part of the name is enough to end "Skill1_Axolt_Barrier".
        Tell(player => player.RpcDestroyVfx("Barrier"));
        Assert.Empty(copy.vfxSubscribed);
        Assert.True(effect.IsRemoved);
    }

    [Fact]
    public void An_effect_stays_behind_or_follows_without_turning()
    {
        Tell(player => player.RpcHeroSpawnVfx("Hit_Axolt", hero.Object, 9, true, false));
        Tell(player => player.RpcHeroSpawnVfx("Speed", hero.Object, 9, true, true));
        copy.Object.Position = new Vector3(8, 0, 8);
        copy.Object.Rotation = Turn.Yaw(90);
        // Blue's frame runs alone and the network does not advance, so no news from the server
        // takes the copy back from (8, 0, 8) to (3, 0, 3).
        stage.Blue.Frame(0.01);
        var (left, following) = (copy.vfxSubscribed[0].Object, copy.vfxSubscribed[1].Object);
        Assert.Equal((new Vector3(3, 0, 3), copy.Object.Position), (left.Position, following.Position));
        Assert.Equal(0, Turn.YawOf(following.Rotation), 3);
    }

    [Fact]
    public void Death_takes_what_the_hero_wears_but_for_what_outlasts_it()
    {
        Tell(player => player.RpcHeroSpawnVfx("Skill1_Axolt_Barrier", hero.Object, -1, false, false));
        Tell(player => player.RpcBullockSkillVfx("Casting_Ultimate_Bullock", Vector3.One, 6));
        Tell(player => player.RpcDestroyAllVfxOnDeath());
        // Thirty frames of 0.05 make 1.5 seconds.
        stage.Frames(30);
        Assert.Equal("Casting_Ultimate_Bullock", Assert.Single(copy.vfxSubscribed).Object.Name);
    }

    [Fact]
    public void Two_jungle_buffs_are_worn_together()
    {
        Tell(player => player.RpcCreateBlueBuffVFX());
        stage.Tell(hero, net => net.RpcAppliedBuff((int)BaseBuff.BuffType.DurationBuff, ConstantParameter.BuffID_Blue, false));
        Tell(player => player.RpcCreateRedBuffVFX());
        // Order counts here: RedBuff is expected first, although the calls for blue came earlier.
        Assert.Equal(["RedBuff", "BlueBuff"], copy.vfxSubscribed.Select(effect => effect.Object.Name));
    }

    [Fact]
    public void What_is_on_a_unit_in_a_bush_is_hidden_with_it_while_the_ground_there_is_seen()
    {
        // A friend of blue at the hero's place keeps the ground there in sight.
        stage.Spawn<LivingEntity>("MinionMelee", Fraction.Blue, hero.Object.Position);
        copy.Object.Rotation = Turn.Yaw(37);
        Tell(player => player.RpcBullockSkillVfx("Casting_Ultimate_Bullock", hero.Object.Position, 6));
        var left = View(copy.vfxSubscribed[0].Object);
        // Puts on each effect in three ways: worn, detached but following, and shown through
        // UnitEffects. ToList makes the lazy query run here, inside blue's context, and not later
        // outside it.
        var worn = stage.Blue.Run(() => EffectCatalogue.Load(ContentFolder.Find()).All.SelectMany(effect => new[]
        {
            copy.Wear(effect.Name)!, copy.Wear(effect.Name)!.Detach(follow: copy.HitPlace), UnitEffects.Show(effect.Name, copy.HitPlace, host: null)!,
        }).Select(View).ToList());
        worn.Add(stage.Blue.Run(() => View(copy.Wear("Aura_Floor_Skill1_Axolt")!.Detach())));
        // Nobody of blue's stands near (100, 0, 100), so this one must stay unseen while the one
        // left beside the hero is seen.
        var leftAfar = stage.Blue.Run(() => View(copy.Leave("Flicker", new Vector3(100, 0, 100), 1)!));
        stage.Blue.Frame(0.01);
        Assert.Equal((true, true), Seen());
        Assert.False(leftAfar.IsSeen);

        stage.Tell(hero, net => net.RpcAppliedBuff((int)BaseBuff.BuffType.PermanentBuff, ConstantParameter.BuffID_Bush, true));
        stage.Tell(hero, net => net.RpcSetHiddenFromVisionInBush(true));
        Assert.Equal((false, true), Seen());
        // Seen gives false as soon as one worn effect is hidden; this line makes sure that not one
        // of them still shows.
        Assert.DoesNotContain(worn, view => view.IsSeen);

        (bool Worn, bool Left) Seen() => (worn.TrueForAll(view => view.IsSeen), left.IsSeen);
        static EffectView View(SceneObject effect) => effect.GetInChildren<EffectView>()!;
    }

    public void Dispose() => stage.Dispose();

    void Tell(Action<PlayerControllerTidehold> what)
    {
        stage.Server.Run(() => what(hero.Player!));
        stage.Frames(2);
    }

    /// <summary>
    /// The templates and the list of paths come from the same catalogue, so each listed name has an
    /// asset behind it.
    /// </summary>
    static void Load(Peer player)
    {
        var content = ContentFolder.Find();
        var effects = EffectCatalogue.Load(content);
        var assets = new LocalAssets();
        foreach (var effect in effects.All) assets.Add(effect.Name, EffectTemplate.Of(effect, static (made, view) => made.Add(VFXSubscriber.Of(view))));
        player.Run(() => player.Scenes.Lasting.Create("assets", made => made.Add(new AssetManager(assets, new AssetLists { paths = [.. effects.All.Select(effect => effect.Name)] }))));
        player.Frame(0.01);
    }
}
