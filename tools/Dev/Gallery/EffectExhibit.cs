/*
 * Replays one effect on a unit for as long as the gallery looks at it. Show resets the time and
 * builds a copy for each entry of Places, and Put keeps the copies in shown. Update moves the unit
 * or the shots, removes the copies once End is reached, and calls Show again after a pause.
 */
using Tidehold.Engine.Effects;
using Tidehold.Engine.Views;

namespace Tidehold.Dev.Gallery;

/// <summary>Plays an effect on its unit again and again, as the game would call it.</summary>
sealed class EffectExhibit(EffectRecipe effect, ModelView unit, SceneObject? target) : Component, IUpdated
{
    public const float ShotSpeed = 11;
    const float ShotTime = 0.75f, RunSpeed = 5.5f, Pause = 0.6f;

    readonly List<SceneObject> shown = [];
    float time;

    /// <summary>A trail shows only behind something that moves.</summary>
    bool Runs => effect.Place is EffectPlace.Root or EffectPlace.Hit && effect.Layers.Any(layer => layer.Kind == LayerKind.Trail);

    protected override void OnStart() => Show();

    public void Update()
    {
        var seconds = Peer.Clock.Delta;
        time += seconds;
        // The pose starts at 0.22 and gains 0.9 a second, so after 0.7 seconds it reaches 0.85 and
        // is held there until Show sets the time back.
        if (unit.Pose is "attack" or "cast") unit.PoseTime = Math.Min(0.85f, 0.22f + time * 0.9f);
        if (Runs) Move(Object.Forward * (RunSpeed * seconds));
        // Shots have no parent to carry them, so they are moved here, 8.25 units in the 0.75
        // seconds they last.
        if (effect.Place == EffectPlace.Shot)
            foreach (var shot in shown) shot.Position += Object.Forward * (ShotSpeed * seconds);
        if (time < End) return;
        foreach (var old in shown) old.Remove();
        if (time > End + Pause) Show();
    }

    /// <summary>The camera goes along.</summary>
    void Move(Vector3 way)
    {
        Object.Position += way;
        // The camera moves by the same way as the unit, which keeps the framing of EffectFrame
        // valid. A scene without a CameraView would throw here.
        Peer.Find<CameraView>()!.Object.Position += way;
    }

    /// <summary>
    /// For an effect that stays, infinity makes Update return before the removal, so it is shown
    /// once and kept. A shot ends after ShotTime whatever its life.
    /// </summary>
    float End => effect.Place == EffectPlace.Shot ? ShotTime : effect.Stays ? float.PositiveInfinity : effect.Life;

    void Show()
    {
        time = 0;
        shown.Clear();
        foreach (var (anchor, offset) in Places()) Put(anchor, offset);
    }

    void Put(string? anchor, Vector3 offset)
    {
        // A shot must not follow the unit once it has left, so it gets no parent and its anchor is
        // ignored.
        var parent = effect.Place == EffectPlace.Shot ? null : Fight.Anchor(Object, anchor);
        var made = Scene.Create(effect.Name, copy =>
        {
            EffectTemplate.Of(effect).Build(copy);
            copy.LocalPosition = offset;
            copy.LocalScale = new Vector3(effect.DrawnAt);
            var view = copy.GetInChildren<EffectView>()!;
            // Effects of monsters are drawn as neutral, except those with "Mini_Boss" in their
            // name.
            view.Side = effect.Group == "monsters" && !effect.Name.Contains("Mini_Boss") ? ViewSide.Neutral : ViewSide.Own;
            view.Target = target;
        }, parent);
        // With no parent to be relative to, the offset is turned into a world position from where
        // the unit stands and looks.
        if (parent == null)
        {
            made.Position = Object.ToWorld(offset);
            made.Rotation = Object.Rotation;
        }
        shown.Add(made);
    }

    /// <summary>Named places of the model, and where the effect is from there: right, up and ahead.</summary>
    IEnumerable<(string? Anchor, Vector3 Offset)> Places() => effect.Place switch
    {
        EffectPlace.Hit => [("hit", default)],
        EffectPlace.Hand => [("hand", default), ("weapon", default)],
        EffectPlace.Weapon or EffectPlace.Muzzle or EffectPlace.Orb => [("weapon", default)],
        EffectPlace.Beam => [("hand", default)],
        EffectPlace.Tail => [("tail", default)],
        EffectPlace.Shoulder => [("hit", new Vector3(0.55f, 0.42f, -0.35f)), ("hit", new Vector3(-0.55f, 0.42f, -0.35f))],
        EffectPlace.Over => [(null, new Vector3(0, 4.5f, 0))],
        EffectPlace.Stun => [(null, new Vector3(0, 1, 0))],
        EffectPlace.Front => [(null, new Vector3(0, 1, 10.5f))],
        EffectPlace.Object => [(null, new Vector3(-1.5f, 0, 1))],
        EffectPlace.Shot => [(null, new Vector3(0, 1.35f, 0.8f))],
        _ => [(null, default)],
    };
}
