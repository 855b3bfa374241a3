using static Tidehold.Game.Simulation.ConstantParameter;

namespace Tidehold.Game.Simulation.Passives;

/// <summary>The one item that a player uses: it freezes the hero, out of all harm. Its cooldown shows on the item button.</summary>
sealed class HeartOfUndyingPassive(int id, HeroBase hero) : ItemPassive(id, hero)
{
    const int Ticks = 20;

    ItemCooldown cooldown = null!;

    protected override void Begin()
    {
        cooldown = new ItemCooldown(this, ticks: 900);
        Player?.TargetSendSetItemCooldown(null, cooldown.TicksLeft);
        Listen(Hero.onUseSkillItemCallback, OnUse);
    }

    void OnUse()
    {
        if (!cooldown.IsReady) return;
        var immortality = new ImmortalBuff(BuffID_Immortal, Ticks);
        immortality.onIsExpireCallback.Add(() => Hero.SetBarsHidden(false));
        Hero.AddUniqueBuff(immortality);
        Hero.AddUniqueBuff(new FrostDebuff(BuffID_HeartofUndying_Frost, Hero, Ticks));
        cooldown.Start();
        Player?.RpcHeartOfUndyingVFX();
        Player?.TargetSendSetItemCooldown(null, cooldown.TicksLeft);
        Hero.SetBarsHidden(true);
    }
}
