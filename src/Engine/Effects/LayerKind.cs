namespace Tidehold.Engine.Effects;

/// <summary>What a layer's particles are. Signs and lights lie on the ground, under the units.</summary>
public enum LayerKind { Sign, Light, Sprite, Ribbon, Trail, Beam, Mesh }
