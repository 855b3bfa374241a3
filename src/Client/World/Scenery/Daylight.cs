/*
 * Tints a paint by how far its face turns to the sun, adds light from above and glow, then grades
 * it into the finished colour that a mesh stores.
 */
namespace Tidehold.Client.World.Scenery;

/// <summary>The light on things that stand still, worked out once. The same steps and grading as in the shaders.</summary>
sealed class Daylight(WorldLight light)
{
    static readonly Vector3 luma = new(0.3f, 0.59f, 0.11f);

    public Vector3 On(Vector3 colour, Vector3 normal, float glow = 0)
    {
        var toSun = Vector3.Dot(normal, light.Sun);
        // Two soft steps worth half each make a band between shade and full light: at a toSun of
        // 0.3 the first is complete and the second not begun, so step is 0.5.
        var step = Ease.SmoothStep(-0.15f, 0.15f, toSun) * 0.5f + Ease.SmoothStep(0.40f, 0.72f, toSun) * 0.5f;
        var shade = Vector3.Lerp(colour * new Vector3(0.42f, 0.45f, 0.68f), colour, 0.25f);
        var lit = Vector3.Lerp(shade, colour * new Vector3(1.10f, 1.03f, 0.90f), step);
        lit += colour * new Vector3(0.05f, 0.09f, 0.14f) * MathF.Max(normal.Y, 0);
        return Grade(Vector3.Lerp(lit, colour * 1.25f, glow));
    }

    static Vector3 Grade(Vector3 colour)
    {
        var grey = Vector3.Dot(colour, luma);
        colour = Vector3.Lerp(new Vector3(grey), colour, 1.10f);
        colour += Vector3.Lerp(new Vector3(-0.012f, 0, 0.022f), new Vector3(0.022f, 0.008f, -0.018f), Ease.SmoothStep(0.15f, 0.8f, grey));
        // Only the part of a channel above 0.75 is pressed down: 1.25 becomes 1.25 / 1.24, about
        // 1.01.
        colour /= Vector3.One + 0.48f * Vector3.Max(colour - new Vector3(0.75f), Vector3.Zero);
        return Vector3.Clamp(colour, new Vector3(0.018f, 0.025f, 0.04f), new Vector3(0.985f));
    }
}
