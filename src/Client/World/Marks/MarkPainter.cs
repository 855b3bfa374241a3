using Raylib_cs;
using Tidehold.Client.Drawing;
using Tidehold.Client.Window;
using Tidehold.Engine;
using Tidehold.Engine.Views;

namespace Tidehold.Client.World.Marks;

/// <summary>Paints where skills are aimed: rings, lanes and cones on the ground, sharp at any size, all in one draw.</summary>
public sealed class MarkPainter : IFrameLayer, IDisposable
{
    const int Capacity = 64;
    const float Margin = 0.3f, Height = 0.06f;

    readonly ShownMarks marks;
    readonly DrawCount count;
    readonly ShaderProgram shader = new("mark");
    readonly QuadStream<MarkVertex> quads = new(Capacity, MarkVertex.Layout);
    readonly int viewProjection;
    readonly int time;

    public MarkPainter(Peer peer, DrawCount count)
    {
        (marks, this.count) = (peer.State<ShownMarks>(), count);
        viewProjection = shader.Uniform("viewProjection");
        time = shader.Uniform("time");
    }

    public void DrawOnGround(FrameView view)
    {
        foreach (var mark in marks.All) Add(mark);
        if (quads.Count == 0) return;
        shader.Use();
        ShaderProgram.Set(viewProjection, view.Camera.ViewProjection);
        ShaderProgram.Set(time, view.Time);
        Rlgl.SetBlendMode(BlendMode.AlphaPremultiply);

        // Skills fly through trees and over walls, so those must not hide the aim.
        Rlgl.DisableDepthTest();
        quads.Draw(count);
        Rlgl.EnableDepthTest();
    }

    public void Dispose()
    {
        quads.Dispose();
        shader.Dispose();
    }

    /// <summary>A rectangle around the shape; the shader cuts the shape out of it.</summary>
    void Add(GroundMark mark)
    {
        if (quads.IsFull) return;
        var ahead = mark.Object.Forward with { Y = 0 };
        ahead = ahead.LengthSquared() > 1e-6f ? Vector3.Normalize(ahead) : Vector3.UnitZ;
        var right = new Vector3(ahead.Z, 0, -ahead.X);
        var place = mark.Object.Position with { Y = Height };
        var side = (mark.Shape == GroundShape.Ring ? mark.Length : mark.Width / 2) + Margin;
        var (from, to) = (mark.Shape == GroundShape.Ring ? -side : -Margin, mark.Length + Margin);
        var shape = new Vector4((int)mark.Shape, mark.Length, mark.Width, 0);
        var corners = quads.Add();
        Put(ref corners[0], -side, to);
        Put(ref corners[1], -side, from);
        Put(ref corners[2], side, from);
        Put(ref corners[3], side, to);

        void Put(ref MarkVertex corner, float x, float z) =>
            corner = new MarkVertex(place + right * x + ahead * z, new Vector2(x, z), shape, mark.Color);
    }
}
