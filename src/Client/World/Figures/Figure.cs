using Tidehold.Client.Models;
using Tidehold.Engine.Timelines;
using Tidehold.Engine.Views;

namespace Tidehold.Client.World.Figures;

/// <summary>One model as it stands in the world now, with its joints where its action puts them.</summary>
public sealed class Figure
{
    const float CrossFadeSeconds = 0.14f;

    const float VanishSeconds = 0.18f;

    /// <summary>What goes further from one frame to the next was put elsewhere.</summary>
    const float LongestStep = 6;

    const string DeathPose = "death";

    readonly JointTurn[] joints;
    readonly JointTurn[] fadedFrom;
    readonly Matrix4x4[] placed;
    readonly ActionPlayer? actions;
    Pose? pose;
    string? action;
    int start;
    float sinceChange = CrossFadeSeconds;

    internal Figure(ModelView view, GameModel model)
    {
        (View, Model) = (view, model);
        joints = new JointTurn[model.Skeleton.Joints.Count];
        fadedFrom = new JointTurn[joints.Length];
        placed = new Matrix4x4[joints.Length];
        Rows = new Vector4[FigureLook.Rows + joints.Length * 3];
        Shown = FigureMarks.Shown(view);
        actions = view.Object.GetInParents<ActionPlayer>();
    }

    public ModelView View { get; }
    public GameModel Model { get; }

    public Vector3 Position { get; private set; }

    /// <summary>How much sun reaches it, 0 to 1.</summary>
    internal float Lit { get; set; } = 1;

    /// <summary>How well the player's side sees its place, 0 to 1.</summary>
    internal float Seen { get; set; } = 1;

    /// <summary>Its opacity, which fades to what its view asks for.</summary>
    internal float Shown { get; private set; }

    /// <summary>From 0 while it lives to 1 a moment after its death.</summary>
    internal float Fallen { get; private set; }

    /// <summary>A corpse that sinks into the ground has none.</summary>
    internal bool CastsShadow => Shown > 0.5f && Position.Y > -0.2f;

    /// <summary>How far it is drawn beside its object, to leave room for others.</summary>
    internal Vector3 Sidestep { get; set; }

    /// <summary>Eases from 0 to 1 when a hero comes to stand close to another.</summary>
    internal float Crowding { get; set; }

    /// <summary>Whether heroes vanish behind it.</summary>
    internal bool IsTall { get; set; }

    /// <summary>Whether scenery hides it although the player should know of it.</summary>
    internal bool IsCovered { get; set; }

    /// <summary>What the shader reads of the figure.</summary>
    internal Vector4[] Rows { get; }

    /// <summary>Where a named place of the model is in the world; without it, a place at half height.</summary>
    public Vector3 Anchor(string name) => Anchor(name, Vector3.Zero);

    public Vector3 Anchor(string name, Vector3 offset) =>
        Model.Anchors.TryGetValue(name, out var anchor)
            ? Vector3.Transform(anchor.At + offset, placed[anchor.Joint])
            : Position + Vector3.UnitY;

    /// <summary>Moves the joints to where the action stands: the unit's own, or what its view says.</summary>
    internal void Update(float seconds)
    {
        if (View.ForcedPose is { } forced) (View.Pose, View.PoseTime) = (forced, View.PoseTime + seconds / (pose?.Length ?? 1));
        else if (actions != null) (View.Pose, View.PoseTime) = (actions.Pose, actions.Progress);
        if (action != View.Pose || actions != null && start != actions.Starts) Change();
        if (pose == null) Array.Fill(joints, JointTurn.None);
        // A state such as walking plays at the clip's own speed; a swing takes the time that the rules give it.
        else pose.At(actions is { State.Trigger: null } && View.ForcedPose == null ? actions.Seconds / pose.Length : View.PoseTime, joints);
        if (sinceChange < CrossFadeSeconds)
        {
            sinceChange += seconds;
            var share = Ease.SmoothStep(0, CrossFadeSeconds, sinceChange);
            for (var i = 0; i < joints.Length; i++) joints[i] = JointTurn.Mix(fadedFrom[i], joints[i], share);
        }
        Shown = Ease.Towards(Shown, FigureMarks.Shown(View), seconds / VanishSeconds);
        Fallen = action == DeathPose ? MathF.Min(Fallen + seconds / VanishSeconds, 1) : 0;
        Place();
    }

    /// <summary>
    /// The new action starts from wherever the joints are, be it in the middle of another change. But who lay slain doesn't get up
    /// at his fountain: he stands there.
    /// </summary>
    void Change()
    {
        if (action != null)
        {
            joints.CopyTo(fadedFrom, 0);
            sinceChange = Vector3.Distance(Position, View.Object.Position) < LongestStep ? 0 : CrossFadeSeconds;
        }
        action = View.Pose;
        start = actions?.Starts ?? 0;
        pose = Model.Find(action);
    }

    void Place()
    {
        var target = View.Object;
        Position = target.Position + Sidestep;
        var size = target.Scale * View.Size;
        // Models are drawn with their left at +x; in the world the left of who looks ahead is at -x.
        var world = Matrix4x4.CreateScale(-size.X, size.Y, size.Z) * Matrix4x4.CreateFromQuaternion(target.Rotation);
        world.Translation = Position;
        for (var i = 0; i < joints.Length; i++)
        {
            var joint = Model.Skeleton.Joints[i];
            var local = Matrix4x4.CreateScale(joints[i].Size) * Matrix4x4.CreateFromQuaternion(joints[i].Turn);
            local.Translation = joint.At + joints[i].Shift;
            placed[i] = local * (joint.Parent < 0 ? world : placed[joint.Parent]);
            Write(Matrix4x4.CreateTranslation(-joint.Rest) * placed[i], Rows.AsSpan(FigureLook.Rows + i * 3, 3));
        }
    }

    /// <summary>A joint's place as the shader reads it.</summary>
    internal static void Write(in Matrix4x4 m, Span<Vector4> rows)
    {
        rows[0] = new Vector4(m.M11, m.M21, m.M31, m.M41);
        rows[1] = new Vector4(m.M12, m.M22, m.M32, m.M42);
        rows[2] = new Vector4(m.M13, m.M23, m.M33, m.M43);
    }
}
