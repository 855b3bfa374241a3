/*
 * Plays heroes' skills in real matches and checks that no trace is left, given away or misplaced.
 * Two theories take their heroes from HeroKits.All, so a new kit is covered as soon as it is
 * listed; the other tests are about Orca and Tazia. The hero differs from case to case, so each
 * test starts its own match and disposes of it. State is changed on the server through match.Do,
 * time passes through match.Run, and the results are read from the server's hero as well as from
 * the players' copies.
 */
using Tidehold.Engine.Effects;
using Tidehold.Engine.Views;
using Tidehold.Game.Ui.Match;

namespace Tidehold.Matches.Tests;

public sealed class KitTests
{
    public static TheoryData<string> Heroes => [.. HeroKits.All.Select(kit => kit.Name)];
    /// <summary>
    /// Pairs each hero with each of the three interruptions.
    /// </summary>
    public static MatrixTheoryData<string, string> Cases => new(HeroKits.All.Select(kit => kit.Name), ["stun", "death", "return"]);

    [Theory, MemberData(nameof(Cases))]
    public void Whoever_is_interrupted_in_a_skill_is_himself_again_afterwards(string name, string interruption)
    {
        using var match = TestMatch.Start(2, name);
        var (hero, foe, player) = (match.Blue, match.Red, match.Players[0]);
        var middle = (hero.respawnPosition + foe.respawnPosition) / 2;
        match.Run(6);
        match.Do(() =>
        {
            hero.OnSkill1LevelUp();
            hero.OnSkill2LevelUp();
            hero.OnSkillUltimateLevelUp();
        });

        foreach (var skill in (BaseSkill[])[hero.skill1, hero.skill2, hero.skillUltimate])
        {
            match.Do(() => Cast(skill));
            // Short enough to strike while the skill is still under way.
            match.Run(0.15);
            if (interruption == "stun") match.Do(() => hero.AddUniqueBuff(new StunDebuff(ConstantParameter.BuffID_StunDebuff, hero, 10)));
            if (interruption == "death") match.Do(() => hero.Health = 0);
            // The old client is gone after a return, so the checks below must read the new player.
            if (interruption == "return") player = match.Return(player);
            match.Run(7);
            // Guards against an empty success: a skill that was refused would leave nothing to
            // clean up. BullockSkill2 is let off, as its cooldown may be zero here.
            Assert.True(skill.cooldownTick > 0 || skill is BullockSkill2, $"{skill.skillName} was not used.");
            match.RunUntil(() => !hero.IsDead, TestMatch.LongestDeath);
            // The buttons are expected to be usable below, which a running cooldown would prevent.
            match.Do(skill.ResetCooldown);
            match.Run(0.5);

            Assert.True(hero is { IsDead: false, IsStopped: false, IsCanTargeted: true, IsInvisibility: false }, skill.skillName);
            Assert.True(player.Hero is { clientIsStop: false, isHideUIHp: false }, skill.skillName);
            // From here on it is the player's own screen: his model, camera, collider and place
            // must be back to normal too.
            Assert.DoesNotContain([ModelMarks.Vanished, ModelMarks.Invisible], player.Hero.Object.GetInChildren<ModelView>()!.HasMark);
            Assert.Same(player.Hero.Object, player.Controller!.camCon!.target);
            Assert.Equal(Vector3.One, player.Hero.skill1Collider!.LocalScale);
            Assert.InRange(Vector3.Distance(hero.Object.Position, player.Hero.Object.Position), 0, 0.1f);
            var hud = player.Peer.Run(() => BtnControllerInGame.instance!);
            // Tazia's ultimate is expected to be locked, because it needs the buff that Cast gives
            // her.
            Assert.Equal((true, true, hero is not Tazia, 0, 0), (hud.canUseSkill1, hud.canUseSkill2, hud.canUseUltimate, hud.castingTick, hud.blockSkillDurationTick));
        }

        void Cast(BaseSkill skill)
        {
            hero.Warp(middle);
            foe.Warp(middle + new Vector3(4, 0, 0));
            // Health for both so high that no skill kills, and mana for any cost. Only the chosen
            // interruption should disturb the hero.
            foreach (var unit in (HeroBase[])[hero, foe]) unit.Health = unit.normalStats[StatsType.maxHealth] = 1e5f;
            hero.Mana = hero.normalStats[StatsType.maxMana] = 5000;
            hero.SendHeroStats();
            if (skill is TaziaSkillUltimate) hero.AddUniqueBuff(new DurationBuff(ConstantParameter.BuffID_Tazia_Skill1DamageBuff, hero, 20, removeWhenDead: false));
            hero.SetMainTarget(foe.Object);
            // OnUse takes a place for skills with a free target and a direction for the others.
            // The foe stands 4 along X, so UnitX points at him.
            skill.OnUse(skill.skillTargetType == BaseSkill.SkillTargetType.FreeTransfromTarget ? foe.Object.Position : Vector3.UnitX);
        }
    }

    [Theory, MemberData(nameof(Heroes))]
    public void No_effect_gives_away_who_uses_his_kit_in_a_bush(string name)
    {
        using var match = TestMatch.Start(2, name);
        var (hero, foe, watcher) = (match.Blue, match.Red, match.Players[1]);
        var bush = TestMatch.Data.Map.Blue.Bushes.Single(bush => bush.Id == "ford-west").At;
        // From the viewpoint to the bush. The foe is put 9 before the bush on this line and the
        // skills are aimed the other way, away from him.
        var away = Vector3.Normalize(bush - TestMatch.Data.Map.Viewpoints[0].At);
        match.Run(6);
        match.Do(() =>
        {
            while (hero.entityLevel < 4) hero.OnEntityLevelUp();
            hero.Gold = 5000;
            hero.PurchaseItem("Wing of Reservation");
            foe.Warp(bush - away * 9);
        });
        var copy = watcher.Copy(hero)!;
        var shown = new HashSet<string>();
        var hidden = 0;
        // Six uses, each watched 40 times at steps of 0.05 seconds, which makes 240 looks at most.
        foreach (var use in (Action[])[() => Use(hero.skill1), () => Use(hero.skill2), () => Use(hero.skillUltimate), hero.OnUseHealSpell, hero.OnEntityLevelUp, DieAndRise])
        {
            match.Do(() => hero.Warp(bush));
            match.Run(0.5);
            match.Do(use);
            for (var i = 0; i < 40; i++)
            {
                match.Run(0.05);
                // While the foe sees the hero anyway, an effect gives nothing away.
                if (copy.isSeen) continue;
                hidden++;
                shown.UnionWith(watcher.Peer.Run(EffectsOnHero));
            }
        }
        // At least half of the looks must have found the hero hidden, or the empty set would prove
        // little.
        Assert.InRange(hidden, 120, 240);
        Assert.Empty(shown);

        void DieAndRise() => foe.DealPhysical(hero, percent: 0, flat: 1e6f, DamageType.Skill_True_Physical_Damage);

        void Use(BaseSkill skill)
        {
            hero.Mana = hero.normalStats[StatsType.maxMana] = 5000;
            skill.OnUse(skill.skillTargetType == BaseSkill.SkillTargetType.FreeTransfromTarget ? bush + away * 9 : away);
        }

        IEnumerable<string> EffectsOnHero()
        {
            var effects = new List<EffectView>();
            foreach (var root in copy.Scene.Roots) root.GetInChildren(effects);
            // Near the hero means within 2.5. The list is filled here, while the watcher's peer is
            // still the current one.
            return [.. effects.Where(effect => !effect.IsHidden && Vector3.Distance(effect.Object.Position, copy.Object.Position) < 2.5f).Select(effect => effect.Recipe.Name)];
        }
    }

    [Fact]
    public void Orcas_dive_hides_her_from_the_foe_beside_her_and_shows_her_player_that_it_does()
    {
        using var match = TestMatch.Start(2, nameof(Orca));
        var (orca, foe) = (match.Blue, match.Red);
        var middle = (orca.respawnPosition + foe.respawnPosition) / 2;
        match.Run(6);
        match.Do(() =>
        {
            orca.Warp(middle);
            foe.Warp(middle + new Vector3(4, 0, 0));
        });
        match.Run(1);
        var (own, foes) = (match.Players[0].Hero, match.Players[1].Copy(orca)!);
        Assert.True(foes.isSeen);

        match.Do(() => orca.skillUltimate.OnUse(Vector3.Zero));
        match.Run(1);
        // Two sides of one state: the foe's copy is unseen, while her own model carries the mark
        // that tells her so.
        Assert.Equal((false, true), (foes.isSeen, own.Object.GetInChildren<ModelView>()!.HasMark(ModelMarks.Invisible)));

        match.Run(4);
        // Five seconds after the dive it must be over.
        Assert.True(foes.isSeen);
    }

    [Fact]
    public void Orcas_daggers_glow_once_each_in_one_colour_and_never_on_her_corpse()
    {
        using var match = TestMatch.Start(2, nameof(Orca));
        var (orca, seen) = ((Orca)match.Blue, match.Players[1].Copy(match.Blue)!);
        match.Do(() => orca.AddUniqueBuff(new OrcaGoldenDaggerBuff(orca, 0, 0, duration: 60)));
        match.Do(orca.passiveSkill.SetActiveSkill);
        match.Run(1);
        // Two daggers, one glow each: golden while the buff lasts, blue once it has run out, and
        // never both together.
        Assert.Equal((0, 2), Glows());
        match.Run(3);
        Assert.Equal((2, 0), Glows());

        match.Do(() => orca.AddUniqueBuff(new OrcaGoldenDaggerBuff(orca, 0, 0, duration: 40)));
        match.Kill(match.Red, orca);
        match.Run(1.5);
        // Turning the passive on again while she is dead must not light the daggers on her corpse.
        match.Do(orca.passiveSkill.SetActiveSkill);
        match.Run(1.5);
        Assert.Equal((true, (0, 0)), (orca.IsDead, Glows()));
        match.RunUntil(() => !orca.IsDead, TestMatch.LongestDeath);
        match.Run(0.5);
        Assert.Equal((2, 0), Glows());

        (int Blue, int Golden) Glows() => (Count(ConstantParameter.orcaBlueDaggerPassiveVFXPath), Count(ConstantParameter.orcaGoldenDaggerPassiveVFXPath));
        // Removed effects may still be listed, so they are left out of the count.
        int Count(string effect) => seen.vfxSubscribed.Count(worn => !worn.IsRemoved && worn.Object.Name.Contains(effect));
    }

    [Fact]
    public void Tazias_field_lies_where_she_aimed_it_among_the_walls_of_the_map()
    {
        using var match = TestMatch.Start(2, nameof(Tazia));
        var (tazia, foe) = (match.Blue, match.Red);
        var middle = (tazia.respawnPosition + foe.respawnPosition) / 2;
        // A fixed seed, so the same 40 places are tried in each run.
        var random = new Random(1);
        var misses = new List<string>();
        match.Run(6);
        for (var leap = 0; leap < 40; leap++)
        {
            var aim = Vector3.Zero;
            match.Do(() =>
            {
                foreach (var unit in (HeroBase[])[tazia, foe]) unit.Health = unit.normalStats[StatsType.maxHealth] = 1e5f;
                tazia.Warp(middle + Around(30));
                foe.Warp(tazia.Object.Position + Around(12));
                // The foe only serves to pick a place, which is cut to her reach. He is sent home
                // before the cast so that he can't affect it.
                aim = tazia.WithinReach(foe.Object.Position, tazia.skillUltimate.Reach);
                foe.Warp(foe.respawnPosition);
                tazia.skillUltimate.OnUse(aim);
            });
            match.Run(1);
            var field = tazia.Scene.Find<TaziaUltimateArea>()!;
            if (Vector3.Distance(field.Object.Position, aim) > 0.5f) misses.Add($"{aim}: {field.Object.Position}");
            // Find would otherwise return this old field after the next leap.
            match.Do(field.Object.Remove);
        }

        Assert.Empty(misses);

        // Each axis gets a value from -1 to 1 times reach, so the area is a square: with 30, a
        // corner is about 42 away.
        Vector3 Around(float reach) => new Vector3(random.NextSingle() * 2 - 1, 0, random.NextSingle() * 2 - 1) * reach;
    }
}
