/*
 * Turns models on a gallery stage into living entities with health, mana and level, so that bars
 * and damage numbers appear over them as in a match. The constructor adds the painter, sets up the
 * network manager and starts a server on a transport in memory, all of which Add and Hit rely on.
 * Add then attaches the entity to a view and spawns it, and Hit works on units that Add has
 * returned.
 */
using Tidehold.Client.Overhead;
using Tidehold.Engine.Net;
using Tidehold.Engine.Views;
using Tidehold.Engine.Widgets;
using Tidehold.Game.Ui.Match;

namespace Tidehold.Dev.Gallery;

/// <summary>Makes the figures of a fight units with numbers, as a client holds them, with bars over them.</summary>
sealed class FightUnits
{
    readonly GalleryStage stage;

    public FightUnits(GalleryStage stage)
    {
        this.stage = stage;
        stage.Add(new OverheadPainter(stage.Peer, stage.Window, stage.Models, stage.Content, new PictureKeys(stage.Content)));
        var manager = TideholdNetworkManager.Create(stage.Peer);
        (manager.isClient, manager.currentFraction, manager.viewFraction) = (true, Fraction.Blue, Fraction.Blue);
        // The transport must be in place before the server starts below.
        stage.Peer.Network.Transport = new MemoryNetwork().Plug();
        stage.Peer.Run(() =>
        {
            stage.Peer.Network.StartServer();
            stage.Scene.Create(PopUpOnScreenManager.Template);
        });
    }

    public LivingEntity Add(ModelView view, float health, float mana = 0, int level = 0, string player = "")
    {
        var most = view.IsHero ? 4600 : 1000;
        var unit = view.IsHero ? new HeroBase() : view.Model == "tower" ? new Tower() : new LivingEntity();
        unit.fraction = view.Side == ViewSide.Own ? Fraction.Blue : Fraction.Red;
        unit.normalStats[StatsType.maxHealth] = most;
        // Health and mana come in as shares from 0 to 1: a hero with 0.72 gets 3312 of 4600.
        unit.normalStats[StatsType.health] = most * health;
        (unit.normalStats[StatsType.maxMana], unit.normalStats[StatsType.mana]) = (100, 100 * mana);
        (unit.isSeen, unit.model) = (true, view.Object);
        stage.Peer.Network.Templates.Add(new Template(view.Object.Name, _ => { }));
        stage.Peer.Run(() =>
        {
            view.Object.Add<NetObject>();
            // The hero gets its controller before it is itself added to the object, so the
            // player's name is there from the beginning.
            if (unit is HeroBase hero) hero.playerController = view.Object.Add(new PlayerControllerTidehold { playerText = player });
            view.Object.Add(unit);
            view.Object.AddChild("Bars", UILivingEntity.Template.Build);
            stage.Peer.Network.Server!.Spawn(view.Object);
        });
        // A hero starts at level 1.
        stage.Peer.Frame(0);
        // Has to come after the frame above, or the start of the hero would overwrite the level.
        unit.entityLevel = level;
        return unit;
    }

    /// <summary>Shows what a blow on the unit takes.</summary>
    public static void Hit(LivingEntity unit, float damage, DamageType type, bool isReceiving = false)
    {
        PopUpOnScreenManager.instance!.PopDamageOnScreen(damage, unit.Object.Position, type, isReceiving, unit.Object.Get<NetObject>()!.NetId);
        // Health stops at 1, so a fight can repeat without anyone dying: Yano, with 2806, falls by
        // 1340 to 1466, then to 126, then to 1.
        unit.Health = MathF.Max(unit.Health - damage, 1);
    }
}
