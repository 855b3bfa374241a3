using static Tidehold.Game.Simulation.DamageType;

namespace Tidehold.Game.Simulation;

/// <summary>The families of damage types that passives react to.</summary>
public static class DamageKinds
{
    extension(DamageType type)
    {
        /// <summary>A physical normal attack: plain, critical or true.</summary>
        public bool IsPhysicalAttack =>
            type is Normal_Physical_Damage or Normal_Critical_Physical_Damage or Normal_True_Physical_Damage or Normal_True_Critical_Physical_Damage;

        /// <summary>A normal attack of any kind.</summary>
        public bool IsAttack => type.IsPhysicalAttack
            || type is Normal_Magical_Damage or Normal_Critical_Magical_Damage or Normal_True_Magical_Damge or Normal_True_Critical_Magical_Damage;

        public bool IsCritical => HitRule.WithoutCritical(type) != type;

        public bool IsSkill => type is Skill_Physical_Damage or Skill_Magical_Damage or Skill_True_Physical_Damage or Skill_True_Magical_Damage;
    }
}
