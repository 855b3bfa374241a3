using Tidehold.Engine.Timelines;

namespace Tidehold.Game.Simulation;

/// <summary>The code of one hero: its class, its skills' classes, its actions, and what its skills spawn.</summary>
/// <param name="Name">Its class's name, which is also its name in content.</param>
/// <param name="Skills">Passive, skill 1, skill 2, ultimate.</param>
public sealed record HeroKit(string Name, Func<HeroBase> Create, Type[] Skills, ActionSet Actions, Template[] Objects)
{
    public static HeroKit Of<THero, TPassive, TSkill1, TSkill2, TUltimate>(ActionSet actions, params Template[] objects)
        where THero : HeroBase, new() where TPassive : BaseSkill where TSkill1 : BaseSkill where TSkill2 : BaseSkill where TUltimate : BaseSkill =>
        new(typeof(THero).Name, static () => new THero(), [typeof(TPassive), typeof(TSkill1), typeof(TSkill2), typeof(TUltimate)], actions, objects);
}
