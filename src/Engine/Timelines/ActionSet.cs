namespace Tidehold.Engine.Timelines;

/// <summary>All actions of a kind of unit, in order of precedence.</summary>
public sealed class ActionSet
{
    readonly Dictionary<string, int> byTrigger = [];

    /// <param name="flags">Further parameters, which only behaviours read.</param>
    public ActionSet(IEnumerable<ActionState> states, IEnumerable<string>? flags = null)
    {
        States = [.. states];
        for (var i = 0; i < States.Count; i++)
            if (States[i].Trigger is { } trigger && !byTrigger.TryAdd(trigger, i))
                throw new ArgumentException($"The trigger '{trigger}' starts both {States[byTrigger[trigger]].Name} and {States[i].Name}.");
        if (!States.Any(state => state is { Trigger: null, While: null }))
            throw new ArgumentException("One lasting action must have no condition: what the unit does otherwise.");
        Words = [.. States.SelectMany(static state => (string?[])[state.Trigger, state.While, state.SpeedBy, state.PoseBy])
            .OfType<string>().Concat(flags ?? []).Distinct().Order(StringComparer.Ordinal)];
    }

    public IReadOnlyList<ActionState> States { get; }

    /// <summary>Its triggers and parameters, in the same order on every peer.</summary>
    public IReadOnlyList<string> Words { get; }

    internal int Triggered(string trigger) => byTrigger.GetValueOrDefault(trigger, -1);
}
