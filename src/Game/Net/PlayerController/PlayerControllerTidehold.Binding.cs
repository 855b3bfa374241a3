using Tidehold.Game.Ui.Match;
using Tidehold.Game.Ui.Settings;
using static Tidehold.Game.Ui.Match.BtnControllerInGame;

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

        On(OnStartConnected, CmdRequestPlayerName, CmdRequestGold, CmdRequestSetMiniMap);
        BindAttack(unit, attackMinionBtnActionDown, attackMinionBtnActionUp, attackMinionKeyAction, Tags.Minion);
        BindAttack(unit, attackTowerBtnActionDown, attackTowerBtnActionUp, attackTowerKeyAction, Tags.Tower);
        BindAttack(unit, attackHeroBtnActionDown, attackHeroBtnActionUp, attackHeroKeyAction, Tags.Hero);
        BindUse(skill1BtnAction, skill1Aim, CmdSkill1Request);
        BindUse(skill2BtnAction, skill2Aim, CmdSkill2Request);
        BindUse(skillUltimateBtnAction, ultimateAim, CmdSkillUltimateRequest);
        On(levelUpSkill1Action, CmdSkill1LevelUp);
        On(levelUpSkill2Action, CmdSkill2LevelUp);
        On(levelUpSkillUltimateAction, CmdSkillUltimateLevelUp);
        On(spellWarpBtnAction, ClientWarpToSpawnpoint);
        On(spellHealBtnAction, CmdUseHealSpellRequest);
        BindUse(spellSelectedBtnAction, spellAim, CmdUseSelectedSpellRequest);
        BindUse(miniBossBtnAction, miniBossAim, CmdMiniBossRequest);
        BindUse(itemBtnAction, itemAim, CmdItemRequest);
        On(attackCommandAction, CmdAlertAttackRequest);
        On(rallyCommandAction, CmdAlertRallyRequest);
        On(retreatCommandAction, CmdAlertRetreatRequest);
        bound.Add(purchaseItemBtnAction, CmdPurchaseItem);
        bound.Add(sellItemBtnAction, sale => CmdSellItem(sale.ItemName, sale.Refund));
        bound.Add(preorderItemBtnAction, CmdGetItemCombination);
        bound.Add(onPreOrderPurchased, SpawnItemToHero);
        BindPanels();
    }

    void BindPanels()
    {
        if (SettingInGame.instance is { } settings) bound.Add(settings.onClickSurrenderCallback, CmdSurrenderRequest);
        if (SurrenderManager.instance is { } vote) bound.Add(vote.onVoteSurrender, CmdAcceptSurrender);
        if (ChatSystemManager.instance is { } chat) bound.Add(chat.onSendMessage, Say);
        if (AFKManager.instance is { } idle) On(idle.onAFKRecordCallback, CmdAFKRecordRequest);
        On(OptionSettingManager.instance.onApplySetting, SetDefaultSettingInGame);
        SetDefaultSettingInGame();
    }

    void SetDefaultSettingInGame()
    {
        var options = OptionSettingManager.instance;
        SetSkillIndicatorTargetIntensity(options.abilityWheelSensitivity);
        isCanAttackWhileMoving = options.isCanAttackWhileMoving;
        CmdRequestSetTargetingMode((int)options.targetingPriority);
    }

    /// <summary>The button attacks when it is let go; its key has done so since it went down.</summary>
    void BindAttack(HeroBase unit, Callbacks down, Callbacks up, Callbacks key, string tag)
    {
        On(down, unit.ShowAttackIndicator);
        On(key, () => heldAttacks.Add(tag), () => PreCalAttackRequest(tag));
        On(up, unit.HideAttackIndicator, () =>
        {
            if (!heldAttacks.Remove(tag)) PreCalAttackRequest(tag);
        });
    }

    /// <summary>The server gets the position and the aim of this moment before the request that uses them.</summary>
    void BindUse(Callbacks button, AimSlot slot, Action request) => On(button, () =>
    {
        if (hero is not { } unit || Hud is not { } hud) return;
        if (slot.StopsHero(unit)) Prediction?.HaltForAnswer();
        else Prediction?.Flush();
        slot.Commit(unit, slot.Stick(hud, ViewSign));
        request();
    });

    void On(Callbacks button, params Action[] handlers)
    {
        foreach (var handler in handlers) bound.Add(button, handler);
    }

    /// <summary>Takes away exactly what this controller bound: the table outlives it, and another match's binds anew.</summary>
    void Unbind()
    {
        bound.Clear();
        heldAttacks.Clear();
        isBound = false;
    }

    /// <summary>The match is over: no button does anything any more.</summary>
    void OnSetEndGame()
    {
        Unbind();
        // The release of a key that is still down is no longer heard.
        hero?.HideAttackIndicator();
        Hud?.SetEndGame();
    }
}
