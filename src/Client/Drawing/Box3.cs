namespace Tidehold.Client.Drawing;

/// <summary>An upright box around something.</summary>
public readonly record struct Box3(Vector3 Low, Vector3 High)
{
    /// <summary>False when the whole box lies beyond one edge of the picture.</summary>
    public bool IsSeenBy(WorldCamera camera)
    {
        int left = 0, right = 0, below = 0, above = 0;
        for (var i = 0; i < 8; i++)
        {
            var corner = new Vector3((i & 1) == 0 ? Low.X : High.X, (i & 2) == 0 ? Low.Y : High.Y, (i & 4) == 0 ? Low.Z : High.Z);
            var clip = Vector4.Transform(new Vector4(corner, 1), camera.ViewProjection);
            if (clip.X < -clip.W) left++;
            if (clip.X > clip.W) right++;
            if (clip.Y < -clip.W) below++;
            if (clip.Y > clip.W) above++;
        }
        return left < 8 && right < 8 && below < 8 && above < 8;
    }
}
