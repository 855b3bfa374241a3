/*
 * Checks the rules for using and levelling skills, with Axolt as the example, and then what his
 * three skills do to the units around him. Tests get a hero from Learned, aim with the indicate
 * inputs, press through arena.Run and let time pass with Step or Play. Messages to clients are
 * recorded by the arena, and Told gives their names in order, so tests that compare them clear
 * Sent first.
 */
using static Tidehold.Game.Simulation.StatsType;

namespace Tidehold.Game.Tests.Simulation.Heroes;

public sealed class SkillUseTests : IDisposable
{
    readonly Arena arena = new();

    public void Dispose() => arena.Dispose();

    [Fact]
    public void A_skill_turns_the_hero_costs_mana_and_rests_for_its_cooldown()
    {
        var axolt = Learned();
        axolt.SetSkill2IndicateInput(Vector3.UnitX);
        arena.Sent.Clear();

        arena.Run(axolt.OnUseSkill2);

        // The turn is told at the press, while the cooldown message comes only with the following
        // step.
        Assert.StartsWith("RpcForceSendSkillRotation RpcForceSendRotation", arena.Told());
        Assert.Equal(400, axolt.Mana);
        Assert.Equal(90, Engine.Turn.YawOf(axolt.Object.Rotation), 1f);
        arena.Step(axolt);
        Assert.StartsWith("RpcSetSkillCooldown RpcTriggerOnSkillUsage", arena.Told());
        // One step has passed since the press, and it is already counted off.
        Assert.Equal(259, axolt.skill2.cooldownTick);
    }

    [Fact]
    public void A_skill_is_ready_in_the_last_step_of_its_cooldown()
    {
        var axolt = Learned();
        arena.Run(axolt.OnUseSkill1);
        while (axolt.skill1.cooldownTick > 0) arena.Step(axolt);
        Assert.False(axolt.agent!.IsStopped);
        // Refilling the mana makes the second use affordable and its price exact: 500 - 140 = 360.
        arena.Run(() => axolt.Mana = 500);

        arena.Run(axolt.OnUseSkill1);

        Assert.Equal(360, axolt.Mana);
        Assert.True(axolt.Holds(ConstantParameter.BuffID_Axolt_Skill1_DamageShieldBuff));
        Assert.Equal(320, axolt.skill1.cooldownTick);
    }

    /// <summary>
    /// Goes through three refusals: a skill not yet learned, too little mana and a stun. The first
    /// two still answer with RpcGetHasUseSkill01, the stun sends nothing.
    /// </summary>
    [Fact]
    public void What_a_hero_cannot_use_costs_nothing()
    {
        var axolt = arena.Add<Axolt>(Fraction.Blue);
        arena.Run(axolt.OnUseSkill1);
        Assert.Equal((500, "RpcGetHasUseSkill01"), (axolt.Mana, arena.Told()));

        axolt = Learned();
        arena.Run(() => axolt.Mana = 10);
        arena.Sent.Clear();
        arena.Run(axolt.OnUseSkill1);
        Assert.Equal((10, "TargetSendTextAlert RpcGetHasUseSkill01"), (axolt.Mana, arena.Told()));

        // With the mana back at 500, the stun is the only obstacle left.
        arena.Run(() => axolt.Mana = 500);
        axolt.isStunning = true;
        arena.Sent.Clear();
        arena.Run(axolt.OnUseSkill1);
        Assert.Equal((500, ""), (axolt.Mana, arena.Told()));
    }

    /// <summary>
    /// Points spent may not exceed the level: at level 3 with 2 + 1 spent nothing can rise. At
    /// level 4 one point is free, yet a first skill at 2 must wait, while the second at 1 and the
    /// ultimate may take it.
    /// </summary>
    [Theory]
    [InlineData(1, new[] { 0, 0, 0 }, new[] { true, true, false })]
    [InlineData(3, new[] { 1, 1, 0 }, new[] { true, true, false })]
    [InlineData(3, new[] { 2, 1, 0 }, new[] { false, false, false })]
    [InlineData(4, new[] { 2, 1, 0 }, new[] { false, true, true })]
    [InlineData(15, new[] { 6, 6, 3 }, new[] { false, false, false })]
    public void Skill_points_go_where_the_level_allows(int level, int[] skills, bool[] may)
    {
        var axolt = arena.Add<Axolt>(Fraction.Blue);
        (axolt.entityLevel, axolt.skill1.skillLevel, axolt.skill2.skillLevel, axolt.skillUltimate.skillLevel) = (level, skills[0], skills[1], skills[2]);

        Assert.Equal(may, new[] { axolt.skill1, axolt.skill2, axolt.skillUltimate }.Select(axolt.CanLevelUp));
    }

    [Fact]
    public void The_bolt_strikes_everybody_on_its_way_once()
    {
        var axolt = Learned();
        var near = arena.Unit(Fraction.Red, 4);
        // A defence of 600 halves the hit, so this unit loses 175 where the undefended one loses
        // 350.
        var far = arena.Unit(Fraction.Red, 11, stats: [(magicalDefense, 600)]);
        var aside = arena.Unit(Fraction.Red, 5, 5);
        var friend = arena.Unit(Fraction.Blue, 6);
        foreach (var unit in (LivingEntity[])[near, far, aside, friend]) unit.detectionDistance = 0;
        axolt.SetSkill2IndicateInput(Vector3.UnitX);

        arena.Run(axolt.OnUseSkill2);
        arena.Play(1);

        Assert.Equal([650, 825, 1000, 1000], [near.Health, far.Health, aside.Health, friend.Health]);
        Assert.True(near.Holds(ConstantParameter.BuffID_Axolt_Passive_CurseDebuff));
        // The bolt's own object must be gone once its flight is over.
        Assert.Null(arena.Match.Scene.Find<AxoltSkill2Manager>());
    }

    [Fact]
    public void Those_who_stay_in_the_pool_are_hurt_until_they_sleep()
    {
        var axolt = Learned();
        var enemy = arena.Unit(Fraction.Red, 8);
        enemy.detectionDistance = 0;
        axolt.SetSkillUltimateIndicateInput(new Vector3(8, 0, 0));

        arena.Run(axolt.OnUseUltimate);
        arena.Play(1);
        // Read before the sleep sets in, to show that the pool hurts those who are still awake.
        var awake = enemy.Health;
        Assert.InRange(awake, 700, 860);
        arena.Play(1.5);
        Assert.True(enemy.isSleeping);
        arena.Play(6);

        Assert.False(enemy.isSleeping);
        Assert.Null(arena.Match.Scene.Find<AxoltSkillUltimateManager>());
    }

    [Fact]
    public void The_lantern_shields_the_two_healthiest_friends_nearby()
    {
        var axolt = Learned();
        // The healthiest stand farthest away, at 3 and 4, so choosing the nearest friends would
        // fail here.
        var friends = new[] { 300, 500, 900, 700 }.Select((health, i) =>
        {
            var friend = arena.Hero(Fraction.Blue, 1 + i);
            arena.Run(() => friend.Health = health);
            return friend;
        }).ToArray();

        arena.Run(axolt.OnUseSkill1);

        Assert.Equal([0, 0, 450, 450], friends.Select(friend => friend.DamageShield));
        Assert.Equal(450, axolt.DamageShield);
    }

    /// <summary>
    /// Gives an Axolt with one level in each skill and an empty message record. The level is raised
    /// before the skills, because CanLevelUp refuses the ultimate at level 3, and the templates are
    /// made known for the objects that the second skill and the ultimate put into the scene.
    /// </summary>
    Axolt Learned()
    {
        var axolt = arena.Add<Axolt>(Fraction.Blue);
        foreach (var template in (Engine.Template[])[AxoltSkill2Manager.Template, AxoltSkillUltimateManager.Template]) arena.Known(template);
        axolt.entityLevel = 6;
        arena.Run(axolt.OnSkill1LevelUp);
        arena.Run(axolt.OnSkill2LevelUp);
        arena.Run(axolt.OnSkillUltimateLevelUp);
        arena.Sent.Clear();
        return axolt;
    }
}
