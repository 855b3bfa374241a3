namespace Tidehold.Game.Simulation.Passives;

/// <summary>A passive that a skill arms for a short window. The cooldown starts when the window is used up or runs out.</summary>
/// <param name="handEffect">What the hands show while the window is open.</param>
abstract class SkillWindowPassive(int id, HeroBase hero, int cooldownTicks, string handEffect) : ItemPassive(id, hero)
{
    ItemCooldown cooldown = null!;
    Aura hands = null!;

    protected bool IsArmed => cooldown.IsInEffect;

    /// <summary>Whether a skill used while armed opens a new window.</summary>
    protected virtual bool IsRenewable => false;

    protected override void Begin()
    {
        Portrait.Open();
        cooldown = new ItemCooldown(this, cooldownTicks);
        hands = Aura.OnHands(this, handEffect);
        Listen(Hero.onUseSkillCallBack, OnUseSkill);
        ListenToAttacks();
    }

    protected abstract DurationBuff NewWindow();

    protected virtual void ListenToAttacks() { }

    protected void CloseWindow() => cooldown.EndEffect();

    void OnUseSkill(List<LivingEntity> targets, float manaUse, string skillName)
    {
        if (IsRenewable ? cooldown.IsReady : cooldown.IsIdle) cooldown.StartAfter(NewWindow(), hands);
    }
}
