using Tidehold.Engine.Effects;

namespace Tidehold.Client.Effects;

/// <summary>What a quad is painted with.</summary>
readonly record struct Brush(AtlasRegion Shape, EffectPaint Paint, float Alpha, float Melt, float Cover);
