namespace Tidehold.Game.Simulation;

/// <summary>What a hero did to one unit in the whole match.</summary>
public sealed class DamageData(string ent, float physical, float magical)
{
    public string entityID = ent;
    public float physicalDamage = physical, magicalDamage = magical;
}
