using Tidehold.Game.Catalogue;

namespace Tidehold.Game.Ui.Front;

/// <summary>Which items the editor's pool bars for a build. Unlike the shop it bars a second copy too, and knows no spell and no SP group.</summary>
public static class BuildLocks
{
    static readonly LockGroup[] OneOfAKind = [LockGroup.Legendary, LockGroup.Jungle, LockGroup.Boots, LockGroup.PAE, LockGroup.HV];

    public static bool IsLocked(Item item, IReadOnlyList<Item> build, AttackType attackType) =>
        attackType == AttackType.Melee && item.IsIn(LockGroup.RangedOnly)
        || OneOfAKind.Any(group => item.IsIn(group) && build.Any(held => held.IsIn(group)));
}
