namespace Tidehold.Game.Simulation;

/// <summary>A public number of a skill or spell that stands in its content's "values", under the field's name.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class FromContentAttribute : Attribute
{
    public bool IsOptional { get; init; }
}
