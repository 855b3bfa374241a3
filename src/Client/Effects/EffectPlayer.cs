using System.Runtime.InteropServices;
using Tidehold.Engine;
using Tidehold.Engine.Effects;
using Tidehold.Engine.Ground;
using Tidehold.Engine.Views;
using Tidehold.Game.Simulation;

namespace Tidehold.Client.Effects;

/// <summary>
/// Plays every effect of the scene. It follows the views that the game makes; those that end fade on their own.
/// </summary>
public sealed class EffectPlayer : IEffectPlayer
{
    /// <summary>The most auras of one unit at full opacity; older ones are dimmed, or they would hide it.</summary>
    const int FullAuras = 2;

    const float DimmedAura = 0.4f;

    /// <summary>What team-mates do is fainter than what the player does, and than what may hit him.</summary>
    const float AllyOpacity = 0.6f;

    /// <summary>Heroes' effects within this distance crowd each other: from the first number on they fade, at the second they are faintest.</summary>
    const float CrowdDistance = 8, CrowdBegins = 5, CrowdIsFull = 14;

    /// <summary>What is left in a full crowd. The player's own effects don't fade.</summary>
    const float CrowdedAlly = 0.4f, CrowdedEnemy = 0.65f;

    /// <summary>Opacity a second.</summary>
    const float DimRate = 3;

    /// <summary>By then an effect is over or only repeats itself.</summary>
    const float LongestCatchUp = 8;

    const float CatchUpStep = 0.1f;

    readonly List<Act> acts = [];
    readonly Dictionary<string, Stack<PlayingEffect>> spare = [];
    uint seed;

    /// <summary>Plays the effects' sounds; null for silence.</summary>
    public EffectSounds? Sounds { get; set; }

    /// <summary>The playing effects, oldest first.</summary>
    public ReadOnlySpan<Act> Acts => CollectionsMarshal.AsSpan(acts);

    public void Play(EffectView view)
    {
        var effect = spare.TryGetValue(view.Recipe.Name, out var waiting) && waiting.TryPop(out var rested)
            ? rested
            : new PlayingEffect(view.Recipe);
        effect.Begin(++seed);
        acts.Add(new Act(view, effect));
    }

    /// <summary>Ends everything at once.</summary>
    public void Clear() => acts.Clear();

    public void Step(float seconds)
    {
        Dim(seconds);
        for (var i = 0; i < acts.Count; i++) Step(acts[i], seconds);
        Recycle();
    }

    void Step(Act act, float seconds)
    {
        var (view, effect) = act;
        if (view.IsRemoved)
        {
            effect.End();
            effect.Step(seconds, effect.Stance);
            return;
        }
        if (view.IsHidden)
        {
            // An effect that was created disabled starts when it is enabled; one that began unseen shows up as far on as it is.
            if (effect.Time > 0) effect.Skip(seconds);
            else if (!view.IsSeen) view.HeadStart += seconds;
            return;
        }
        var stance = StanceOf(view, effect);
        effect.Side = view.Side;
        effect.Tint = view.Tint;
        effect.Opacity = view.Opacity * (IsOfTeammate(view) ? AllyOpacity : 1);
        effect.SpeedAhead = view.StartSpeed;
        effect.Target = TargetOf(view, stance);
        if (effect.Time == 0) CatchUp(effect, view.HeadStart, stance);
        var before = effect.Time;
        effect.Step(seconds, stance);
        Sounds?.Step(view, effect, before);
        if (view.Pull is { } pull) effect.Pull(pull);
    }

    static void CatchUp(PlayingEffect effect, float seconds, in Stance stance)
    {
        for (var left = MathF.Min(seconds, LongestCatchUp); left > 0; left -= CatchUpStep) effect.Step(MathF.Min(left, CatchUpStep), stance);
    }

    static bool IsOfTeammate(EffectView view) => view is { Side: ViewSide.Own, IsMine: false, Host.Tag: Tags.Hero };

    static Stance StanceOf(EffectView view, PlayingEffect effect)
    {
        var ahead = view.Object.Forward;
        var facing = ahead.OnGround();
        var length = facing.Length();
        // An object that points straight up or down keeps its last facing.
        facing = length > 0.01f ? facing / length : effect.Time > 0 ? effect.Stance.Facing : Vector2.UnitY;
        var stance = new Stance(view.Object.Position, facing, view.Object.Scale.X / view.Recipe.DrawnAt);
        stance = stance with { Place = stance.ToWorld(view.Recipe.Offset) };
        return view.Recipe.Place == EffectPlace.Shot && effect.Time > 0 ? Flying(stance, effect.Stance) : stance;
    }

    /// <summary>A projectile faces its direction of flight, whatever its object's rotation.</summary>
    static Stance Flying(in Stance now, in Stance before)
    {
        var step = now.Place - before.Place;
        var flat = step.OnGround();
        var length = flat.Length();
        return length < 0.01f ? now with { Facing = before.Facing, Rise = before.Rise }
            : now with { Facing = flat / length, Rise = MathF.Atan2(step.Y, length) };
    }

    static Vector3 TargetOf(EffectView view, in Stance stance)
    {
        var chest = new Vector3(0, 1.5f, 0);
        if (view.Target.Live() is { } target) return target.Position + chest;
        if (view.Pull is { } pull) return pull.Aim;
        if (view.Recipe.Span == 0 || view.Object.Parent is not { } root) return stance.Place;
        foreach (var child in root.Children)
            if (child != view.Object) return stance.ToWorld(new Vector3(0, 0, view.Recipe.Span * child.LocalScale.Y));
        return stance.Place;
    }

    void Dim(float seconds)
    {
        for (var i = 0; i < acts.Count; i++)
        {
            var effect = acts[i].Effect;
            if (!effect.IsGoing) continue;
            var goal = MathF.Min(StrengthAmongAuras(i), StrengthInCrowd(acts[i]));
            effect.Strength = Ease.Towards(effect.Strength, goal, seconds * DimRate);
        }
    }

    float StrengthAmongAuras(int index)
    {
        if (!IsAura(acts[index])) return 1;
        var newer = 0;
        for (var k = index + 1; k < acts.Count; k++)
            if (IsAura(acts[k]) && acts[k].View.Host == acts[index].View.Host) newer++;
        return newer < FullAuras ? 1 : DimmedAura;
    }

    float StrengthInCrowd(Act act)
    {
        if (act.View.IsMine || !IsShownOfHero(act)) return 1;
        var near = 0;
        foreach (var other in Acts)
            if (IsShownOfHero(other) && Vector3.DistanceSquared(other.Effect.Stance.Place, act.Effect.Stance.Place) < CrowdDistance * CrowdDistance) near++;
        var crowding = Math.Clamp((near - CrowdBegins) / (CrowdIsFull - CrowdBegins), 0, 1);
        return float.Lerp(1, IsOfTeammate(act.View) ? CrowdedAlly : CrowdedEnemy, crowding);
    }

    static bool IsShownOfHero(Act act) => act is { Effect: { IsGoing: true, Time: > 0 }, View: { IsHidden: false, Host.Tag: Tags.Hero } };

    static bool IsAura(Act act) =>
        act.Effect.IsGoing && act.View.Host != null && act.View.Recipe is { Stays: true, Place: EffectPlace.Root };

    void Recycle()
    {
        var kept = 0;
        for (var i = 0; i < acts.Count; i++)
        {
            // What ends unseen has nothing to fade out.
            if (acts[i].Effect.IsOver || acts[i].View is { IsRemoved: true, IsSeen: false }) Spare(acts[i].Effect).Push(acts[i].Effect);
            else acts[kept++] = acts[i];
        }
        acts.RemoveRange(kept, acts.Count - kept);
    }

    Stack<PlayingEffect> Spare(PlayingEffect effect)
    {
        if (!spare.TryGetValue(effect.Recipe.Name, out var waiting)) spare[effect.Recipe.Name] = waiting = new Stack<PlayingEffect>();
        return waiting;
    }

    /// <summary>An effect that plays, with the view that asked for it.</summary>
    public readonly record struct Act(EffectView View, PlayingEffect Effect);
}
