/*
 * Turns moments of a hero's actions into visible effects. WithMoments adds a named moment to an
 * action for each effect row that belongs to it; when the ActionPlayer raises that moment,
 * OnMoment finds the row by the same name and shows or ends its effect. Effects bound to their
 * action wait in a list until Update sees that the player's start count has changed.
 */
using Tidehold.Engine.Timelines;

namespace Tidehold.Game.Simulation;

/// <summary>Client: plays the effects that a hero's content ties to moments of its actions.</summary>
public sealed class HeroAttackVfx(ActionEffect[] effects) : Component, IUpdated
{
    /// <summary>The effects that end with their action, and which start of an action that was.</summary>
    readonly List<(SceneObject Effect, int Start)> tied = [];
    ActionPlayer player = null!;

    /// <summary>A hero's actions with a moment for each of its effects.</summary>
    public static ActionSet WithMoments(ActionSet actions, ActionEffect[] effects) => new(
        actions.States.Select(state => state with
        {
            Moments = new(state.Moments.Concat(effects.Where(row => row.Action == state.Name).Select(row => KeyValuePair.Create(MomentOf(row), row.At)))),
        }),
        actions.Words);

    public void Update()
    {
        // Runs backwards because RemoveAt shifts the later entries down.
        for (var i = tied.Count - 1; i >= 0; i--)
        {
            if (tied[i].Start == player.Starts) continue;
            tied[i].Effect.Remove();
            tied.RemoveAt(i);
        }
    }

    protected override void OnStart()
    {
        player = Object.Get<ActionPlayer>()!;
        if (TideholdNetworkManager.instance.isClient) Listen(player.Moment, OnMoment);
    }

    /// <summary>
    /// WithMoments and OnMoment both build the name here, which keeps them matching. Rows that
    /// share action, effect and anchor get the same name, and the lookup then returns the first.
    /// </summary>
    static string MomentOf(ActionEffect row) => $"{row.Action}/{row.Effect}/{row.Anchor}";

    void OnMoment(string moment)
    {
        if (Object.Get<HeroBase>() is not { } hero || Array.Find(effects, row => MomentOf(row) == moment) is not { } row) return;
        if (row.Ends) hero.EndEffects(row.Effect);
        else if (!hero.WearsSingle(row.Effect)) Show(hero, row);
    }

    void Show(HeroBase hero, ActionEffect row)
    {
        // Without the anchor's component the effect goes on the hero's own object. The offset is
        // given in the hero's axes, so his rotation turns it.
        if (UnitEffects.Show(row.Effect, Find(row.Anchor) ?? Object, hero) is not { } effect) return;
        effect.Position += Vector3.Transform(row.Offset, Object.Rotation);
        // One that follows does so without turning.
        if (!row.Attached) effect.Detach(follow: effect.Get<PositionConstraint>() != null ? Object : null);
        if (row.Seconds is { } seconds) effect.RemoveAfter(seconds);
        if (row.EndsWithAction) tied.Add((effect, player.Starts));
    }

    SceneObject? Find(ActionAnchor anchor) => anchor switch
    {
        ActionAnchor.Weapon => Object.GetInChildren<SetWeaponPosVfx>()?.Object,
        ActionAnchor.Hand => Object.GetInChildren<SetHandPosForBullock>()?.Object,
        ActionAnchor.Hit => Object.GetInChildren<SetHitVFXPos>()?.Object,
        ActionAnchor.Tail => Object.GetInChildren<SetTailVfxPos>()?.Object,
        _ => null,
    };
}
