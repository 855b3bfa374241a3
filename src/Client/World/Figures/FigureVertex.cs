/*
 * Packs a model's vertex into the form that is sent to the graphics card. Body and Hull both go
 * through Make and differ only in the direction stored as the normal and in the last trait, 1 on
 * the hull and 0 on the body.
 */
using Tidehold.Client.Drawing;
using Tidehold.Client.Models;

namespace Tidehold.Client.World.Figures;

/// <summary>A vertex as figure.vert.glsl reads it.</summary>
readonly record struct FigureVertex(Vector3 Position, Bytes Normal, Bytes Colour, Bytes Joints, Bytes Traits)
{
    /// <summary>
    /// One entry for each field of the record, in the same order; change both together.
    /// </summary>
    public static readonly VertexPart[] Layout =
    [
        new(3), new(4, VertexNumber.SignedShare), new(4, VertexNumber.Share), new(4, VertexNumber.Whole), new(4, VertexNumber.Share),
    ];

    public static FigureVertex Body(in ModelVertex vertex) => Make(vertex, vertex.Normal, isHull: false);

    /// <summary>On the hull that makes the outline.</summary>
    public static FigureVertex Hull(in ModelVertex vertex) => Make(vertex, vertex.Outwards, isHull: true);

    static FigureVertex Make(in ModelVertex vertex, Vector3 normal, bool isHull) => new(
        vertex.Position,
        Bytes.Signed(normal),
        Bytes.Shares(vertex.Colour.X, vertex.Colour.Y, vertex.Colour.Z, vertex.Glow),
        new Bytes(vertex.Joint, vertex.NextJoint, 0, 0),
        Bytes.Shares(vertex.Share, vertex.Shine, vertex.Team, isHull ? 1 : 0));
}
