using Tidehold.Engine.Widgets;
using Tidehold.Model;

namespace Tidehold.Game.Ui.Front;

/// <summary>How often a player takes each class of hero.</summary>
sealed class ClassHeroStructure : View
{
    readonly Image[] classesBar = null!;
    readonly Text[] classesPercent = null!;

    /// <summary>In the order of the bars.</summary>
    public static IReadOnlyList<TDHHeroClass> Classes { get; } =
        [TDHHeroClass.Warrior, TDHHeroClass.Assassin, TDHHeroClass.Mage, TDHHeroClass.Tank, TDHHeroClass.Support, TDHHeroClass.Marksman];

    public void SetClassBar(TDHHeroClass heroClass, float share)
    {
        foreach (var (place, shown) in Classes.Index())
            if (shown == heroClass) (classesBar[place].FillAmount, classesPercent[place].Value) = (share, Percent.Of(share));
    }
}
