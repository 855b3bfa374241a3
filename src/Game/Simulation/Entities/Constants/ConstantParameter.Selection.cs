/*
 * Reads and writes the highlighted spell and hero through a Selection object taken from whichever
 * peer is current at the call, so each peer's state holds its own pair.
 */
namespace Tidehold.Game.Simulation;

/// <summary>What the player has highlighted in the hero selection.</summary>
public static partial class ConstantParameter
{
    public static string? Player_Spell_Selected_Name
    {
        get => Selected.Spell;
        set => Selected.Spell = value;
    }

    public static string? Player_Hero_Selected_Name
    {
        get => Selected.Hero;
        set => Selected.Hero = value;
    }

    static Selection Selected => Peer.Current.State<Selection>();

    sealed class Selection
    {
        public string? Spell, Hero;
    }
}
