namespace Tidehold.Engine.Net;

/// <summary>The <see cref="KeyAttribute"/> arguments of a kept call.</summary>
public readonly record struct CallKey(string? Text = null, int Number = 0, SceneObject? Object = null);
