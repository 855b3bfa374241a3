namespace Tidehold.Engine.Views;

/// <summary>A side as the local player sees it: the own side is always blue on one's own screen.</summary>
public enum ViewSide
{
    Neutral,
    Own,
    Enemy,
}
