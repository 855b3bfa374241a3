using Tidehold.Engine.Widgets;

namespace Tidehold.Game.Ui.Match;

/// <summary>A round face in a ring of its side's colour.</summary>
public sealed class PortraitView : View
{
    static readonly Color Shadow = new(0.4f, 0.4f, 0.4f), Ashes = new(0.333f, 0.38f, 0.431f);

    readonly Image face = null!, ring = null!;

    /// <param name="isFallen">Takes the colour out of the face.</param>
    public void Show(string? picture, Color side, bool isFallen = false)
    {
        face.Picture = picture;
        Tint(face, ring, side, isFallen);
        IsShown = true;
    }

    internal static void Tint(Image face, Image ring, Color side, bool isFallen)
    {
        face.Saturation = isFallen ? 0 : 1;
        face.Color = isFallen ? Shadow : Color.White;
        ring.Color = isFallen ? Ashes : side;
    }
}
