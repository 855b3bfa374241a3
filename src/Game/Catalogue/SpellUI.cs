/*
 * Pairs a catalogue spell's texts with a picture key made from its name.
 */
namespace Tidehold.Game.Catalogue;

/// <summary>How the screens show a battle spell.</summary>
public sealed record SpellUI(string spellName, string spellPic, string spellRequirement, string spellEffect)
{
    public static SpellUI From(SpellEntry entry) => new(entry.SpellName, PictureOf(entry.SpellName), entry.SpellRequirement, entry.SpellEffect);

    /// <summary>
    /// "Fire Wall" gives "spell-fire-wall", so renaming a spell changes its key.
    /// </summary>
    public static string PictureOf(string spellName) => $"spell-{spellName.ToLowerInvariant().Replace(' ', '-')}";
}
