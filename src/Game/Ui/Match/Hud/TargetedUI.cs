using System.Globalization;
using Tidehold.Engine.Widgets;

namespace Tidehold.Game.Ui.Match;

/// <summary>Shows whom the hero attacks: its face, health and mana, and what it deals and withstands.</summary>
public sealed class TargetedUI : View
{
    readonly Image targetProfile = null!, hpBar = null!, mpBar = null!;
    readonly Text hpText = null!, physicalAttack = null!, magicalAttack = null!, physicalDefense = null!, magicalDefense = null!;
    (int Health, int Most)? shownHealth;

    /// <summary>Called every frame, so a text is made only when its number has changed.</summary>
    internal void Show(string targetName, in StatBlocks stats)
    {
        IsShown = true;
        if (EntityUI.Of(targetName)?.targetSmallestProfile is { } face) targetProfile.Picture = face;
        hpBar.FillAmount = Share(stats[StatsType.health], stats[StatsType.maxHealth]);
        mpBar.FillAmount = Share(stats[StatsType.mana], stats[StatsType.maxMana]);
        ShowHealth((int)stats[StatsType.health], (int)stats[StatsType.maxHealth]);
        physicalAttack.Number = (int)stats[StatsType.physicalDamage];
        magicalAttack.Number = (int)stats[StatsType.magicalDamage];
        physicalDefense.Number = (int)stats[StatsType.physicalDefense];
        magicalDefense.Number = (int)stats[StatsType.magicalDefense];
    }

    void ShowHealth(int health, int most)
    {
        if (shownHealth == (health, most)) return;
        shownHealth = (health, most);
        hpText.Value = string.Create(CultureInfo.InvariantCulture, $"{health:N0}/{most:N0}");
    }

    static float Share(float value, float most) => most > 0 ? value / most : 0;
}
