/*
 * Shows one hero in full and lets the player leaf through those available. OnSetHeroDeatil
 * remembers the hero in shown, fills the page, selects the first skill and opens. The selection
 * reaches OnClickSkill, which reads the skill's texts from shown. The next and previous buttons go
 * through Turn back to OnSetHeroDeatil.
 */
using Tidehold.Engine.Widgets;
using Tidehold.Game.Backend.Assets;
using Tidehold.Game.Catalogue;

namespace Tidehold.Game.Ui.Front;

/// <summary>One hero's page: story, ratings and skills.</summary>
public sealed class HeroSelectedManager() : MenuPage("front/hero-detail")
{
    static readonly string[] SkillPrefixes = ["Passive: ", "Skill 1: ", "Skill 2: ", "Ultimate: "];

    readonly Image backgroundHero = null!, heroFullbody = null!;
    Image[] skillPic = [];
    readonly Text heroName = null!, heroRoles = null!, heroStory = null!, abilityName = null!, abilityDetail = null!;
    readonly Gauge damageGauge = null!, healthGuage = null!, mobilityGauge = null!, ccGauge = null!, difficultyGauge = null!;
    readonly ChoiceGroup skills = null!;
    AllTargetUI shown = null!;

    public override bool HasMenuBar => true;

    public void OnSetHeroDeatil(AllTargetUI hero)
    {
        // Comes before the skill is selected, since OnClickSkill reads it.
        shown = hero;
        (backgroundHero.Picture, heroFullbody.Picture) = (hero.targetBackground, hero.targetFullBody);
        heroFullbody.Play(heroFullbody.Motion!);
        (heroName.Value, heroRoles.Value, heroStory.Value) = (hero.targetName, string.Join(", ", hero.Roles), hero.targetDes);
        // Pairs by position and stops at the shorter of the two.
        foreach (var (picture, skill) in skillPic.Zip(hero.allSkill)) picture.Picture = skill.skillPic;
        damageGauge.Show(hero.damagePower);
        healthGuage.Show(hero.healthPower);
        mobilityGauge.Show(hero.mobilityPower);
        ccGauge.Show(hero.ccPower);
        difficultyGauge.Show(hero.difficultyPower);
        skills.Select(0);
        UiSound.Play(ConstantParameter.SFX_Choose_Hero);
        Open();
    }

    public void OnClickNext() => Turn(1);

    public void OnClickPrevious() => Turn(-1);

    protected override void OnCreated()
    {
        base.OnCreated();
        // Each skill button holds its own picture, found by the field's name: renaming the field
        // means renaming the widget too.
        skillPic = [.. Enumerable.Range(0, SkillPrefixes.Length).Select(skill => skills[skill].Root.Find<Image>(nameof(skillPic))!)];
        skills.Chosen.Add(OnClickSkill);
    }

    void OnClickSkill(int skillIndex)
    {
        // The index serves prefixes and skills alike, so allSkill must be in the prefixes' order:
        // 3 gives "Ultimate: " and the fourth skill.
        var skill = shown.allSkill[skillIndex];
        (abilityName.Value, abilityDetail.Value) = (SkillPrefixes[skillIndex] + skill.skillName, skill.skillDes[0]);
    }

    void Turn(int step)
    {
        List<AllTargetUI> heroes = [.. AssetManager.instance!.AvailableHeroes];
        // Adding the count keeps the remainder from going negative. Of five heroes, back from the
        // first is (0 - 1 + 5) % 5 = 4, the last; on from the last is (4 + 1 + 5) % 5 = 0.
        OnSetHeroDeatil(heroes[(heroes.IndexOf(shown) + step + heroes.Count) % heroes.Count]);
    }

    sealed class Gauge : View
    {
        readonly Widget[] lit = null!;

        public void Show(int rating)
        {
            // Places count from 0, so a rating of 3 lights 0, 1 and 2, and one above the number of
            // marks lights them all.
            foreach (var (place, mark) in lit.Index()) mark.IsShown = place < rating;
        }
    }
}
