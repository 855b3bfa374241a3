using Tidehold.Game.Backend.Assets;
using Tidehold.Game.Catalogue;

namespace Tidehold.Game.Ui;

/// <summary>Finds the record with a unit's pictures and texts.</summary>
public static class EntityUI
{
    /// <summary>Null for an unknown name.</summary>
    public static AllTargetUI? Of(string name) => AssetManager.instance?.storedEntities.Get(name);

    /// <summary>The name of a unit's record. Minions and buildings have one for each side, and the small camps share one.</summary>
    public static string NameOf(string unit, Fraction side) => unit switch
    {
        "Minion" or "Tower" or "Nexus" => unit + (side == TideholdNetworkManager.instance.currentFraction ? "Allied" : "Opponent"),
        "Bear" or "Bird" or "Bunny" or "Spider" or "Treant" => "Jungle",
        _ => unit,
    };

    /// <inheritdoc cref="NameOf(string, Fraction)"/>
    public static string NameOf(BaseEntity unit) =>
        NameOf(unit switch { Nexus => "Nexus", Tower => "Tower", Minion => "Minion", _ => unit.entityName }, unit.fraction);
}
