using Tidehold.Game.Ui.Match;

namespace Tidehold.Game.Net;

/// <summary>The buttons of the interface, bound to what they ask of the server.</summary>
public sealed partial class PlayerControllerTidehold
{
    readonly Subscriptions bound = new();
    bool isBound;

    /// <summary>Runs an action on the HUD now, or as soon as its scene has loaded.</summary>
    void OnInterface(Action<BtnControllerInGame> action)
    {
        if (Hud is { } hud) action(hud);
        else ThreadInvoker.instance.preparationActionLoadScene.Add(() =>
        {
            if (!IsRemoved && Hud is { } loaded) action(loaded);
        });
    }

    void Bind(BtnControllerInGame hud)
    {
        if (isBound || hero is not { } unit) return;
        isBound = true;
        hud.hero = unit;
        attackIndicatorDisplayer ??= AttackIndicatorDisplayer.Create(unit);

        On(BtnControllerInGame.OnStartConnected, CmdRequestPlayerName, CmdRequestGold, CmdRequestSetMiniMap);
        BindAttack(unit, BtnControllerInGame.attackMinionBtnActionDown, BtnControllerInGame.attackMinionBtnActionUp, Tags.Minion);
        BindAttack(unit, BtnControllerInGame.attackTowerBtnActionDown, BtnControllerInGame.attackTowerBtnActionUp, Tags.Tower);
        BindAttack(unit, BtnControllerInGame.attackHeroBtnActionDown, BtnControllerInGame.attackHeroBtnActionUp, Tags.Hero);
        On(BtnControllerInGame.skill1BtnAction, CmdSkill1Request);
        On(BtnControllerInGame.skill2BtnAction, CmdSkill2Request);
        On(BtnControllerInGame.skillUltimateBtnAction, CmdSkillUltimateRequest);
        On(BtnControllerInGame.levelUpSkill1Action, CmdSkill1LevelUp);
        On(BtnControllerInGame.levelUpSkill2Action, CmdSkill2LevelUp);
        On(BtnControllerInGame.levelUpSkillUltimateAction, CmdSkillUltimateLevelUp);
        On(BtnControllerInGame.spellWarpBtnAction, ClientWarpToSpawnpoint);
        On(BtnControllerInGame.spellHealBtnAction, CmdUseHealSpellRequest);
        On(BtnControllerInGame.spellSelectedBtnAction, CmdUseSelectedSpellRequest);
        On(BtnControllerInGame.miniBossBtnAction, CmdMiniBossRequest);
        On(BtnControllerInGame.itemBtnAction, CmdItemRequest);
        On(BtnControllerInGame.attackCommandAction, CmdAlertAttackRequest);
        On(BtnControllerInGame.rallyCommandAction, CmdAlertRallyRequest);
        On(BtnControllerInGame.retreatCommandAction, CmdAlertRetreatRequest);
    }

    void BindAttack(HeroBase unit, Callbacks down, Callbacks up, string tag)
    {
        On(down, unit.ShowAttackIndicator);
        On(up, unit.HideAttackIndicator, () => PreCalAttackRequest(tag));
    }

    void On(Callbacks button, params Action[] handlers)
    {
        foreach (var handler in handlers) bound.Add(button, handler);
    }

    /// <summary>Takes away exactly what this controller bound: the table outlives it, and another match's binds anew.</summary>
    void Unbind()
    {
        bound.Clear();
        isBound = false;
    }

    /// <summary>The match is over: no button does anything any more.</summary>
    void EndGame()
    {
        Unbind();
        Hud?.SetEndGame();
    }
}
