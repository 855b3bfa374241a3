/*
 * Gathers up to 12 placements of a mesh and draws them as one figure. Callers ask Takes, then Add,
 * and Draw empties the swarm for the next round.
 */
using Tidehold.Client.Drawing;
using Tidehold.Client.Models;
using Tidehold.Client.Window;
using Tidehold.Client.World.Figures;

namespace Tidehold.Client.Effects;

/// <summary>Copies of one mesh in one colour. Each copy is a joint of a single figure, which goes in one draw.</summary>
sealed class MeshSwarm : IDisposable
{
    const int Copies = 12;
    const float OutlineWidth = 1.1f;

    readonly FigureMesh mesh;
    readonly Vector4[] rows = new Vector4[FigureLook.Rows + Copies * 3];
    Vector3 colour;
    int used;

    /// <summary>
    /// Both joints of a vertex are its copy's number, so one matrix moves the whole copy. Indices
    /// must fit 16 bits: beyond 5461 vertices the checked cast can throw.
    /// </summary>
    public MeshSwarm(ModelMesh single) => mesh = new FigureMesh(new ModelMesh(
        [.. Enumerable.Range(0, Copies).SelectMany(copy => single.Vertices.Select(vertex => vertex with { Joint = (byte)copy, NextJoint = (byte)copy }))],
        [.. Enumerable.Range(0, Copies).SelectMany(copy => single.Triangles.Select(corner => checked((ushort)(corner + copy * single.Vertices.Length))))]));

    public bool IsEmpty => used == 0;

    /// <summary>
    /// The first copy sets the colour for all; Add itself checks neither colour nor room.
    /// </summary>
    public bool Takes(Vector3 wanted) => used == 0 || used < Copies && colour == wanted;

    public void Add(in Matrix4x4 place, Vector3 paint)
    {
        colour = paint;
        Figure.Write(place, rows.AsSpan(FigureLook.Rows + used++ * 3, 3));
    }

    public void Draw(FigurePainter painter, FrameView view, DrawCount count)
    {
        // Unused copies get a scale of zero.
        rows.AsSpan(FigureLook.Rows + used * 3).Clear();
        // Written only now, into the rows before the copies, as the colour is final.
        new FigureLook { SideColour = colour, Rim = 0.6f, OutlineWidth = OutlineWidth * view.Scale }.Write(rows);
        used = 0;
        painter.Draw(mesh, rows, count);
    }

    public void Dispose() => mesh.Dispose();
}
