using Tidehold.Engine.Ground;
using Tidehold.Engine.Views;

namespace Tidehold.Game.Simulation;

/// <summary>
/// The ground that a skill is aimed over, as the hero's player sees it: whoever stands close enough to be locked on, whoever
/// stands in the shape itself, and, when that is nobody, whoever stands roughly in its direction.
/// </summary>
public sealed class AimVolume : Component
{
    /// <summary>Whoever is in here can be locked on without aiming.</summary>
    public Collider Near { get; private init; } = null!;

    /// <summary>The shape that is aimed.</summary>
    public Collider Aimed { get; private init; } = null!;

    /// <summary>A wider one around it, for those just missed.</summary>
    public Collider Wide { get; private init; } = null!;

    /// <summary>The ring that shows the reach.</summary>
    public SceneObject SkillRadius { get; private init; } = null!;

    /// <summary>Hangs a volume below a hero.</summary>
    /// <param name="hasDirection">Shows a lane in the aim's direction, beside the reach.</param>
    public static SceneObject AddTo(SceneObject hero, string name, float reach, float width, bool hasDirection = true) => hero.AddChild(name, made =>
    {
        made.Add(new AimVolume
        {
            Near = made.Add(new Collider(Shape.Disc(reach), ColliderKind.Probe)),
            Aimed = made.Add(new Collider(Lane(reach, width), ColliderKind.Probe)),
            Wide = made.Add(new Collider(Lane(reach, width * 3), ColliderKind.Probe)),
            SkillRadius = made.AddChild("SkillRadius", ring => ring.Add(new GroundMark(GroundShape.Ring, reach))),
        });
        if (hasDirection) made.AddChild("Lane", lane => lane.Add(new GroundMark(GroundShape.Lane, reach, width)));
    });

    static Shape Lane(float reach, float width) => Shape.Box(width, reach, new(0, reach / 2));
}
