/*
 * Carries health, mana, shields, bars and side from the server to the clients' replicas. A client
 * that lacks a value asks through a Request command, and the server answers by sending the
 * matching update. Each update first looks up the replica's entity and does nothing when it is
 * gone or of the wrong kind. A change of side also reaches vision, the bars and the hero lists of
 * the match interface.
 */
using Tidehold.Game.Ui.Match;

namespace Tidehold.Game.Net;

/// <summary>Health, mana, shields, bars and side.</summary>
public partial class EntityNetController
{
    /// <summary>
    /// Set with the first report of zero health for a unit that is no hero, so that later reports
    /// of zero don't invoke destroyCallback again.
    /// </summary>
    bool isShownDead;

    [Command(RequiresAuthority = false)]
    void RequestHealth()
    {
        if (Unit is not { } unit) return;
        // The calculated maximum is sent, and on a replica that is no hero it becomes the normal
        // stat.
        var max = unit.GetCalculatedStats(StatsType.maxHealth);
        RpcUpdateHeatlh(unit.Health, max);
        // For a tower with an icon, the same numbers go to the minimap as well; zero health sends
        // isShowing as false.
        if (GetObjectTowerOnMiniMapName() is { } name) RpcSendMinimapTowerAndNexus(name, unit.Health > 0, max, unit.Health);
    }

    [Command(RequiresAuthority = false)]
    protected virtual void RequestFraction()
    {
        // The side travels as one byte and is cast back to Fraction on arrival, so its values must
        // fit into 0 to 255.
        if (target is { } entity) RpcUpdateFraction((byte)entity.fraction);
    }

    [Rpc(IsKept = true)]
    void UpdateHeatlh(float health, float maxHealth)
    {
        if (Unit is not { } unit) return;
        var isHero = unit is HeroBase;
        // A hero's own numbers come with its controller.
        if (!isHero) unit.normalStats[StatsType.maxHealth] = maxHealth;
        unit.Health = health;
        // For a minion that reports 120, 0 and 0 again, the first call stops here, the second goes
        // on to the callback, and the third stops at isShownDead.
        if (isHero || health > 0 || isShownDead) return;
        isShownDead = true;
        unit.destroyCallback.Invoke();
    }

    [Rpc]
    protected virtual void UpdateFraction(byte side)
    {
        if (target is not { } entity) return;
        // Vision is registered anew only when the side differs. OnEntityStarted passes the
        // entity's present side, which skips this block but still runs the steps below.
        if (entity.fraction != (Fraction)side)
        {
            entity.fraction = (Fraction)side;
            entity.RegisterVision();
        }
        if (Unit is { } unit)
        {
            unit.UpdateUIFraction(unit.fraction);
            if (unit is HeroBase hero) ShowHero(hero);
        }
        if (entity.fraction == Manager.currentFraction) entity.isSeen = true;
    }

    [Rpc(IsKept = true)]
    void UpdateMana(float mana, float maxMana)
    {
        if (Unit is not { } unit) return;
        if (unit is not HeroBase) unit.normalStats[StatsType.maxMana] = maxMana;
        unit.Mana = mana;
    }

    /// <summary>What a player reads about a target: minions grow, towers harden. A hero's own numbers come with its controller.</summary>
    [Rpc(IsKept = true)]
    void UpdateStrength(float physicalDamage, float magicalDamage, float physicalDefense, float magicalDefense)
    {
        // Without an entity or its stats there is nothing to write to, so the call has no effect.
        if (Unit?.normalStats is not { } stats) return;
        (stats[StatsType.physicalDamage], stats[StatsType.magicalDamage]) = (physicalDamage, magicalDamage);
        (stats[StatsType.physicalDefense], stats[StatsType.magicalDefense]) = (physicalDefense, magicalDefense);
    }

    [Rpc(IsKept = true)]
    void UpdateMagicalShield(float value) => Unit?.MagicShield = value;

    [Rpc(IsKept = true)]
    void UpdateDamageShield(float value) => Unit?.DamageShield = value;

    /// <summary>
    /// Unlike the shields, this value isn't kept, so a client that joins later starts without it.
    /// </summary>
    [Rpc]
    void UpdateDamageBar(float value) => Unit?.damageRecieve = value;

    [Rpc(IsKept = true)]
    void UpdateJungleBar(float value)
    {
        if (target is JungleEntity monster) monster.barValue = value;
    }

    /// <summary>
    /// UpdateFraction can run several times for one hero, so both lists are checked before adding.
    /// The count and the detection are started each time, even for a hero already listed. Either
    /// part of the interface may be absent.
    /// </summary>
    static void ShowHero(HeroBase hero)
    {
        if (HeroInfoManager.instance is { } bar)
        {
            if (!bar.allHeroes.Contains(hero)) bar.allHeroes.Add(hero);
            bar.OnStartCountHero(isLastTime: false);
        }
        if (MiniMapDetectObject.instance is { } minimap)
        {
            if (!minimap.allHeroes.Contains(hero)) minimap.allHeroes.Add(hero);
            minimap.OnStartDetectHero();
        }
    }
}
