/*
 * Turns the shop's amounts, stat lines and lock reasons into display text, without any state.
 */
using System.Globalization;
using Tidehold.Game.Catalogue;

namespace Tidehold.Game.Ui.Match.Shop;

/// <summary>The words and figures of the shop.</summary>
public static class ShopTexts
{
    public static string Gold(int amount) => amount.ToString("N0", CultureInfo.InvariantCulture);

    /// <summary>An item's stats, each split into figure and meaning: "+20 %" and "attack speed".</summary>
    public static IEnumerable<(string Amount, string Meaning)> Stats(Item item) =>
        item.Entry.StatText().Split('\n').Select(static line =>
        {
            // Splits at the first letter: in "+20 % attack speed" that is index 6, giving "+20 %"
            // and "attack speed". A line without letters becomes all figure, with an empty
            // meaning.
            var at = line.TakeWhile(static letter => !char.IsLetter(letter)).Count();
            return (line[..at].TrimEnd(), line[at..]);
        });

    /// <summary>
    /// The order of the cases matters: a null By is caught before the cases that name it.
    /// </summary>
    public static string Why(ItemLock reason, Item wish) => reason switch
    {
        { Group: LockGroup.RangedOnly } => "Only for ranged heroes",
        { By: null } => "Needs the spell Furiosment, not yet upgraded",
        { Group: LockGroup.Legendary } => $"One legendary item at a time: you have {reason.By}",
        _ when reason.By == wish => "You have this already",
        _ => $"Doesn't go with your {reason.By}",
    };
}
