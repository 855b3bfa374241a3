using System.Globalization;
using Tidehold.Engine.Widgets;

namespace Tidehold.Game.Ui.Match;

/// <summary>Shows whom the hero attacks: its face, health and mana, and what it deals and withstands.</summary>
public sealed class TargetedUI : View
{
    readonly Image? targetProfile = null, hpBar = null, mpBar = null;
    readonly Text? hpText = null, physicalAttack = null, magicalAttack = null, physicalDefense = null, magicalDefense = null;

    readonly Dictionary<Text, (int, int)> written = [];

    internal void Show(string targetName, in StatBlocks stats)
    {
        IsShown = true;
        if (EntityUI.Of(targetName)?.targetSmallestProfile is { } face) targetProfile?.Picture = face;
        hpBar?.FillAmount = Share(stats[StatsType.health], stats[StatsType.maxHealth]);
        mpBar?.FillAmount = Share(stats[StatsType.mana], stats[StatsType.maxMana]);
        Write(hpText, (int)stats[StatsType.health], (int)stats[StatsType.maxHealth]);
        Write(physicalAttack, (int)stats[StatsType.physicalDamage]);
        Write(magicalAttack, (int)stats[StatsType.magicalDamage]);
        Write(physicalDefense, (int)stats[StatsType.physicalDefense]);
        Write(magicalDefense, (int)stats[StatsType.magicalDefense]);
    }

    /// <summary>The panel is filled every frame, but its numbers seldom change.</summary>
    void Write(Text? text, int value, int of = -1)
    {
        if (text == null || written.TryGetValue(text, out var before) && before == (value, of)) return;
        written[text] = (value, of);
        text.Value = of < 0 ? value.ToString(CultureInfo.InvariantCulture) : string.Create(CultureInfo.InvariantCulture, $"{value}/{of}");
    }

    static float Share(float value, float most) => most > 0 ? value / most : 0;
}
