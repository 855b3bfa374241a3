namespace Tidehold.Game.Simulation;

/// <summary>The recovery that every hero has, and the battle spell that the player chose.</summary>
public partial class HeroBase
{
    /// <summary>Name of the chosen battle spell.</summary>
    public string spellName = BattleSpells.Furiosment;

    public BaseSkill recoverySpell = new(), selectedSpell = new();

    /// <summary>Gives the hero its spells. A name that is no spell gives Heal.</summary>
    public void SetSpellSelected(string? name)
    {
        playerController ??= Object.Get<PlayerControllerTidehold>();
        recoverySpell = BattleSpells.CreateRecovery(this);
        selectedSpell = BattleSpells.Create(name, this);
        spellName = selectedSpell.skillName;
        Player?.RpcSetSpellName(spellName);
        if (attackType == AttackType.Melee) Player?.RpcLockMeleeItemShop();
    }

    /// <summary>Client: learns the spell, which it needs to aim it, or what the spell has grown into.</summary>
    public void SetSpellName(string name)
    {
        spellName = name;
        onShopChangeCallback.Invoke();
        if (catalogue == null || !BattleSpells.Names.Contains(name) || selectedSpell.skillName == name) return;
        selectedSpell = BattleSpells.Create(name, this);
        PlaceSpellAim();
    }

    public void OnUseHealSpell()
    {
        Interrupt();
        if (!IsCanUseSpell && !IsDead) recoverySpell.OnUse();
    }

    public void OnUseSelectedSpell()
    {
        Interrupt();
        if (IsDead || (IsCanUseSpell && spellName != BattleSpells.Purify)) return;
        if (selectedSpell.IsReady)
        {
            TellIfTargetLacks(selectedSpell);
            selectedSpell.OnUse(selectedSpellIndicateInput);
        }
        selectedSpellIndicateInput = Vector3.Zero;
    }
}
