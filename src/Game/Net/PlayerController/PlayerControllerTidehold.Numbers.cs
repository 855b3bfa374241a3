using Tidehold.Game.Ui.Match;
using static Tidehold.Game.Simulation.ConstantParameter;

namespace Tidehold.Game.Net;

/// <summary>Numbers over the fight, blocked buttons and the outline of the player's own hero.</summary>
public sealed partial class PlayerControllerTidehold
{
    /// <summary>0 in a bush. A returning owner hears of it before his controller starts.</summary>
    int outlineWidth = 1;

    /// <summary>Owner: his hero is seen through what stands before it.</summary>
    public void AssignOutlineToHero()
    {
        foreach (var view in hero?.netController?.sks ?? []) view.ShowsBehindScenery = IsMine && outlineWidth > 0;
    }

    [Rpc(IsKept = true)]
    void SetOutlineWidth(int size)
    {
        outlineWidth = size;
        AssignOutlineToHero();
    }

    /// <summary>Only a player's own hero shows through what hides it.</summary>
    [Rpc(IsKept = true)]
    void CheckOwnerOutline() => AssignOutlineToHero();

    [Target]
    void SendGoldPop(float gold, Vector3 pos, uint targetNetID) =>
        PopUpOnScreenManager.instance?.PopGoldOnScreen(gold, pos, targetNetID);

    [Target]
    void SendDamagePop(float damage, Vector3 pos, DamageType type, uint targetNetID) =>
        PopUpOnScreenManager.instance?.PopDamageOnScreen(damage, pos, type, isReceiving: false, targetNetID);

    [Target]
    void SendDamageReceivingPop(float damage, Vector3 pos, DamageType type, uint targetNetID) =>
        PopUpOnScreenManager.instance?.PopDamageOnScreen(damage, pos, type, isReceiving: true, targetNetID);

    [Target]
    void SendHealingPop(float healing, Vector3 pos, uint targetNetID) =>
        PopUpOnScreenManager.instance?.PopHealingOnScreen(healing, pos, isReceiving: false, targetNetID);

    [Target]
    void SendHealingReceivingPop(float healing, Vector3 pos, uint targetNetID) =>
        PopUpOnScreenManager.instance?.PopHealingOnScreen(healing, pos, isReceiving: true, targetNetID);

    [Target(IsKept = true)]
    void SendBlockingUIDuration([Countdown(TickRate)] int blockDuration, bool isCanUseSelectedSpell) =>
        Hud?.SetBlockingUI(blockDuration, isBlockByCasting: false, isCanUseSelectedSpell);

    [Target(IsKept = true)]
    void SendBlockingUIDuration([Countdown(TickRate)] int blockDuration, bool isBlockByCasting, bool isCanUseSelectedSpell) =>
        Hud?.SetBlockingUI(blockDuration, isBlockByCasting, isCanUseSelectedSpell);
}
