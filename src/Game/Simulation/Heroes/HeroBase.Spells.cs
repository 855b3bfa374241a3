namespace Tidehold.Game.Simulation;

/// <summary>The recovery that every hero has, and the battle spell that the player chose.</summary>
public partial class HeroBase
{
    /// <summary>Name of the chosen battle spell.</summary>
    public string spellName = "Furiosment";

    public BaseSkill recoverySpell = new(), selectedSpell = new();
    /// <summary>Gives the hero its spells. A name that is no spell gives Heal.</summary>
    public void SetSpellSelected(string? name)
    {
        playerController ??= Object.Get<Net.PlayerControllerTidehold>();
        recoverySpell = BattleSpells.CreateRecovery(this);
        selectedSpell = BattleSpells.Create(name, this);
        spellName = selectedSpell.skillName;
        Player?.RpcSetSpellName(spellName);
        if (attackType == AttackType.Melee) Player?.RpcLockMeleeItemShop();
    }

    public void SetSpellName(string name)
    {
        spellName = name;
        onShopChangeCallback.Invoke();
    }

    public void OnUseHealSpell()
    {
        Interrupt();
        if (!IsCanUseSpell && !IsDead) recoverySpell.OnUse();
    }

    public void OnUseSelectedSpell()
    {
        Interrupt();
        if (IsDead || (IsCanUseSpell && spellName != BattleSpells.Purify) || (NeedsTarget(spellName) && mainTarget == null)) return;
        selectedSpell.OnUse(selectedSpellIndicateInput);
        selectedSpellIndicateInput = Vector3.Zero;
    }

    static bool NeedsTarget(string spell) => spell is "Furiosment" or "Fire Ball" || spell.Contains("Calling");
}
