namespace Tidehold.Game.Ui;

/// <summary>What one scene of a player's game leaves for the next.</summary>
public static class StaticClass
{
    /// <summary>True from the set-up of a match's interface until the menu opens.</summary>
    public static bool InGame
    {
        get => Peer.Current.State<Values>().InGame;
        set => Peer.Current.State<Values>().InGame = value;
    }

    sealed class Values
    {
        public bool InGame { get; set; }
    }
}
