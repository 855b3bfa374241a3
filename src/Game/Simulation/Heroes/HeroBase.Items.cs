namespace Tidehold.Game.Simulation;

/// <summary>The hero's gold, and the cooldowns of his items.</summary>
public partial class HeroBase
{
    public float gold;

    /// <summary>All that the hero has earned, whatever he spent.</summary>
    public float totalGoldGain;

    /// <summary>Left of each item skill's cooldown, by buff, so that buying the item anew doesn't renew it.</summary>
    public readonly Dictionary<int, int> cooldownItemSkill = [];

    readonly List<int> cooldownKeys = [];

    /// <summary>Setting it to more counts as earning the difference.</summary>
    public float Gold
    {
        get => gold;
        set
        {
            totalGoldGain += MathF.Max(value - gold, 0);
            gold = value;
        }
    }

    /// <summary>Pays the hero. Its player sees the sum rise from where it comes.</summary>
    public void Earn(float amount, LivingEntity from, bool isSeen = true)
    {
        Gold += amount;
        if (isSeen) Player?.TargetSendGoldPop(null, amount, from.Object.Position, from.netController?.NetId ?? 0);
        Player?.RpcSendGoldAmount(Gold);
    }

    public void OnAddCooldownSkill(int id, int cooldown) => cooldownItemSkill[id] = cooldown;

    public int OnGetCooldownSkillItem(int id) => cooldownItemSkill.GetValueOrDefault(id);

    void TickItemCooldowns()
    {
        if (cooldownItemSkill.Count == 0) return;
        cooldownKeys.AddRange(cooldownItemSkill.Keys);
        foreach (var id in cooldownKeys)
            if (--cooldownItemSkill[id] < 0) cooldownItemSkill.Remove(id);
        cooldownKeys.Clear();
    }
}
