/*
 * Passes the owner's wish to use a skill, spell or item to the server's hero, and brings the
 * outcome back to the replicas. A request only calls the hero, which decides whether anything
 * happens. The replicas learn of a used skill through the GetHasUseSkill calls, which carry the
 * aim that the server used. Names of spell and hero come as kept calls, so a returning player gets
 * them too, and the owner's interface is updated with them.
 */
namespace Tidehold.Game.Net;

/// <summary>Using skills, spells and items. The requests carry no aim: the server uses the one that it heard last.</summary>
public sealed partial class PlayerControllerTidehold
{
    /// <summary>Name of the hero's battle spell.</summary>
    public string spellName = "";

    [Command]
    void Skill1Request() => hero?.OnUseSkill1();

    [Command]
    void Skill2Request() => hero?.OnUseSkill2();

    [Command]
    void SkillUltimateRequest() => hero?.OnUseUltimate();

    [Command]
    void ItemRequest() => hero?.OnUseSkillItem();

    [Command]
    void UseHealSpellRequest() => hero?.OnUseHealSpell();

    [Command]
    void UseSelectedSpellRequest() => hero?.OnUseSelectedSpell();

    [Rpc]
    void GetHasUseSkill01(bool hasUseSkill, Vector3 skillIndicatorInput)
    {
        if (hero is not { } unit) return;
        (unit.hasUseSkill01, unit.skill1IndicateInput) = (hasUseSkill, skillIndicatorInput);
        // Only a use confirms the aim; a call with false just stores the new state.
        if (hasUseSkill) skill1Aim.Confirm();
    }

    [Rpc]
    void GetHasUseSkill02(bool hasUseSkill, Vector3 skillIndicatorInput)
    {
        if (hero is not { } unit) return;
        (unit.hasUseSkill02, unit.skill2IndicateInput) = (hasUseSkill, skillIndicatorInput);
        if (hasUseSkill) skill2Aim.Confirm();
    }

    [Rpc]
    void GetHasUseSkillUltimate(bool hasUseSkill, Vector3 skillIndicatorInput)
    {
        if (hero is not { } unit) return;
        (unit.hasUseSkillUltimate, unit.skillUltimateIndicateInput) = (hasUseSkill, skillIndicatorInput);
        if (hasUseSkill) ultimateAim.Confirm();
    }

    [Rpc(IsKept = true)]
    void SetSpellName(string spellName)
    {
        // Stored even while there is no hero. ChangeSpellPic leaves this field alone, so it goes
        // on naming the spell that was set here.
        this.spellName = spellName;
        hero?.SetSpellName(spellName);
        if (IsMine) OnInterface(hud => hud.OnSetSpellSelected(spellName));
    }

    /// <summary>The jungle spell has grown into another.</summary>
    [Rpc(IsKept = true)]
    void ChangeSpellPic(string spellName)
    {
        hero?.SetSpellName(spellName);
        if (IsMine) Hud?.ChangeFuriosmentPic(spellName);
    }

    [Rpc(IsKept = true)]
    void SetHeroName(string heroName)
    {
        hero?.entityName = heroName;
        if (IsMine) OnInterface(hud => hud.OnSetSkillUI(heroName));
    }
}
