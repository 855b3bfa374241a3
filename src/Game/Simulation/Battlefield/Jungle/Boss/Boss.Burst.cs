/*
 * NormalAttackManager starts a burst at its tick in the cycle, and Guard advances it through
 * TickBurst whether or not the target is still in reach. While isBursting is set, the cycle's
 * counter runs on but starts no other attack.
 */
namespace Tidehold.Game.Simulation;

/// <summary>The burst: eight blasts around the Boss, one every half second, then two and a half seconds of rest.</summary>
public sealed partial class Boss
{
    const int Blasts = 8, ShakingBlast = 5, TicksPerBlast = 10, BurstTicks = 120;
    const float BlastPercent = 90, BlastDamage = 250;
    const float ShakeSeconds = 3, ShakeIntensity = 0.3f;

    public Template burstExplodePrefab = null!;
    public bool isBursting;

    /// <summary>Those whose screens the last burst shook.</summary>
    public List<HeroBase> screenShakingHeroes = [];

    int burstTick;

    void BeginBurst()
    {
        anim?.Fire(JungleActions.Burst);
        netController?.RpcBossAoeVfx();
        isBursting = isAttacking = true;
        // The first blast falls at tick 0, so the others follow at 10, 20 and so on up to 70; tick
        // 80 is shut out by the bound in TickBurst.
        burstTick = 0;
        Blast();
    }

    void TickBurst()
    {
        if (!isBursting) return;
        if (++burstTick == BurstTicks) isBursting = isAttacking = false;
        else if (burstTick % TicksPerBlast == 0 && burstTick < Blasts * TicksPerBlast) Blast();
    }

    void Blast()
    {
        var blast = SpawnBlow(burstExplodePrefab, Object.Position, unit => Maul(unit, BlastPercent, BlastDamage));
        blast.netController?.RpcSetModelActive(value: false, Object);
        // The fifth blast comes at (5 - 1) * 10 = tick 40.
        if (burstTick == (ShakingBlast - 1) * TicksPerBlast) screenShakingHeroes = ShakeScreens(ShakeSeconds, ShakeIntensity);
    }

    /// <summary>
    /// Called on the Boss's death, which can cut a burst short; heroes that are gone by then are
    /// skipped.
    /// </summary>
    void EndBurstEffects()
    {
        foreach (var hero in screenShakingHeroes) hero.Live()?.Player?.TargetSendStopScreenShake(null);
        netController?.RpcDestroyBossAoeVfx();
    }
}
