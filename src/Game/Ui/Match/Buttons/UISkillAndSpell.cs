namespace Tidehold.Game.Ui.Match;

/// <summary>What the skill buttons do when their skill is used or switched on.</summary>
public sealed class UISkillAndSpell : Component
{
    public static UISkillAndSpell? instance => Peer.Current.Find<UISkillAndSpell>();

    /// <summary>The skill was used.</summary>
    public void SetTriggerOnUseSkill(BaseSkill.SkillType skillType) => BtnControllerInGame.instance?.Button(skillType)?.Flash();

    /// <summary>Lights the button of a skill, 0 to 2, as long as it is switched on.</summary>
    public void SetActiveSkill(int index, bool isActive) => BtnControllerInGame.instance?.OnSetSkillActiveSprite(index + 1, isActive);

    protected override void OnCreated() => Peer.Install(this);
}
