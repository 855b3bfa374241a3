/*
 * Gives Axolt a shield and a speed buff, then does the same for up to two living allied heroes
 * near him. OnUse works out one shield value for the whole cast, sorts the allies by distance,
 * lets PickFriends choose and passes each choice to Bless. PickFriends uses no state of the skill,
 * so its result rests on the order and health of the list it is given.
 */
using static Tidehold.Game.Simulation.ConstantParameter;

namespace Tidehold.Game.Simulation;

/// <summary>Shared Lantern: a shield and a burst of speed for Axolt and up to two friends.</summary>
public sealed class AxoltSkill1(Axolt axolt) : BaseSkill(axolt, SkillType.Skill1, SkillTargetType.NoTarget)
{
    [FromContent] public float rawDamageShield, bonusAPDamageShield, moveSpeedIntensity;
    [FromContent] public int damageShieldDuration, moveSpeedDuration;

    public override void OnUse(Vector3 indicator)
    {
        OnUse();
        owner.anim?.Fire(ActionNames.Skill1);
        owner.ShowEffect(axoltSkill1FloorVfxPrefabPath, seconds: 1, isLeftBehind: true);
        // The bonus is a percentage: 100 raw, a bonus of 50 and 200 magical damage make 100 + 0.5
        // * 200 = 200.
        var shield = rawDamageShield + bonusAPDamageShield / 100 * owner.GetCalculatedStats(StatsType.magicalDamage);
        Bless(owner, shield);
        var friends = LivingEntity.GetAliveHeroesOfAlliesInRadius(owner.Scene, owner.Object.Position, owner.fraction, skillRadius - SharedRewardRadius);
        // Axolt is at distance zero from himself and so sorts to the front, which is why
        // PickFriends passes over index 0.
        var (first, second) = PickFriends([.. friends.OrderBy(friend => Vector3.DistanceSquared(friend.Object.Position, owner.Object.Position))]);
        if (first != null) Bless(first, shield);
        if (second != null) Bless(second, shield);
        AfterUse();
    }

    /// <summary>
    /// Takes the two nearest after Axolt himself, then lets each farther one that is healthier than a chosen one take its place.
    /// </summary>
    public static (HeroBase? First, HeroBase? Second) PickFriends(IReadOnlyList<HeroBase> nearestFirst)
    {
        var first = nearestFirst.ElementAtOrDefault(1);
        var second = nearestFirst.ElementAtOrDefault(2);
        // Reaching index 3 means that both picks exist. With healths of 300, 500, 400 and 600 from
        // index 1 on, 400 replaces 300, then 600 replaces 400, and the result is 600 and 500.
        for (var i = 3; i < nearestFirst.Count; i++)
        {
            var friend = nearestFirst[i];
            if (friend != second && friend.Health > first!.Health) first = friend;
            if (friend != first && friend.Health > second!.Health) second = friend;
        }
        return (first, second);
    }

    void Bless(LivingEntity friend, float shield)
    {
        friend.AddUniqueBuff(new DamageShieldBuff(BuffID_Axolt_Skill1_DamageShieldBuff, friend, shield, damageShieldDuration));
        friend.AddUniqueBuff(MoveSpeedBuff.ByPercent(BuffID_Axolt_Skill1_MoveSpeedUpBuff, friend, moveSpeedIntensity, moveSpeedDuration));
    }
}
