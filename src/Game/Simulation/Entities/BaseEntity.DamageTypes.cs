namespace Tidehold.Game.Simulation;

/// <summary>Damage types put together from their names.</summary>
public partial class BaseEntity
{
    /// <summary>The type with those parts; a plain hit when there is none.</summary>
    public static DamageType CreateDamageType(DamageActionSource source, bool isTrue, bool isCritical, DamageActionType actionType) =>
        DamageTypeFromString($"{source}{(isTrue ? "_True" : "")}{(isCritical ? "_Critical" : "")}_{actionType}");

    public static DamageType DamageTypeFromString(string t) =>
        Enum.TryParse<DamageType>(t, out var type) && type.ToString() == t ? type : DamageType.Normal_Physical_Damage;
}
