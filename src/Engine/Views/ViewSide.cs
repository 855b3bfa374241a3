namespace Tidehold.Engine.Views;

/// <summary>Whose a thing is for the player who looks: the own side is always blue on one's own screen.</summary>
public enum ViewSide
{
    Neutral,
    Own,
    Enemy,
}
