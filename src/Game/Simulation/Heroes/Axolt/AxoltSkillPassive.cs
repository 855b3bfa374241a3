namespace Tidehold.Game.Simulation;

/// <summary>Unquiet Light: what a curse of Axolt's does when another hero bursts it.</summary>
public sealed class AxoltSkillPassive(Axolt axolt) : BaseSkill(axolt, SkillType.Passive, SkillTargetType.Default), ICurse
{
    [FromContent] public float rawDamage, bonusAP;

    float ICurse.rawDamage => rawDamage;
    float ICurse.bonusAP => bonusAP;
}
