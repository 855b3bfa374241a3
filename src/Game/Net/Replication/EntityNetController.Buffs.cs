namespace Tidehold.Game.Net;

/// <summary>The buffs that clients know of: a plain record each, by which others see what the entity is under.</summary>
public partial class EntityNetController
{
    [Rpc(IsKept = true)]
    void AppliedBuff(int buffType, [Key] int buffID, bool removeWhenDead)
    {
        if (Unit is { } unit) unit.AddUniqueBuff(new BaseBuff((BaseBuff.BuffType)buffType, buffID, unit, isActive: true, removeWhenDead));
    }

    [Rpc(IsKept = true)]
    void RemoveBuff([Key] int buffID) => Unit?.RemoveBuff(buffID);
}
