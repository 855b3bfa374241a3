using Tidehold.Engine.Ground;
using static Tidehold.Game.Simulation.Bush.BushStateFraction;

namespace Tidehold.Game.Simulation;

/// <summary>
/// Hides who stands in it from the other side, as long as nobody of that side and no monster is in it too. Two of them can
/// be one bush: who walks from one into the other stays hidden.
/// </summary>
public sealed partial class Bush : Component
{
    /// <summary>The units in it; one that stands in both halves of a bush belongs to the half that it entered last.</summary>
    public readonly List<LivingEntity> livingEntitiesInBush = [];
    public BushStateFraction stateFraction = NONE;

    /// <summary>The bush's other half.</summary>
    public Bush? connectedBush;

    Collider? area;

    protected override void OnStart()
    {
        area = Object.Get<Collider>()!;
        area.Entered.Add(OnEnter);
        area.Left.Add(OnLeave);
    }

    void OnEnter(Collider body)
    {
        if (body.Object.Get<LivingEntity>() is not { } unit || livingEntitiesInBush.Contains(unit)) return;
        connectedBush?.livingEntitiesInBush.Remove(unit);
        TakeIn(unit);
        UpdateVisibilityToAll();
    }

    void OnLeave(Collider body)
    {
        // Not by its component: a unit that was removed has none any more.
        if (livingEntitiesInBush.Find(member => member.Object == body.Object) is not { } unit) return;
        livingEntitiesInBush.Remove(unit);
        if (unit.IsLive())
        {
            if (connectedBush is { area: { } other } && !unit.IsDead && other.Overlaps(body)) connectedBush.TakeIn(unit);
            else LetOut(unit);
        }
        UpdateVisibilityToAll();
    }

    void TakeIn(LivingEntity unit)
    {
        livingEntitiesInBush.Add(unit);
        unit.Player?.RpcSetOutlineWidth(0);
        if (!unit.Holds(ConstantParameter.BuffID_Bush)) unit.AddUniqueBuff(new BushBuff(unit));
    }

    static void LetOut(LivingEntity unit)
    {
        unit.RemoveBuff(ConstantParameter.BuffID_Bush);
        unit.Player?.RpcSetOutlineWidth(1);
    }

    /// <summary>Both halves of a bush hide or show their units together.</summary>
    void UpdateVisibilityToAll()
    {
        var state = State();
        Show(state);
        connectedBush?.Show(state);
    }

    void Show(BushStateFraction state)
    {
        stateFraction = state;
        foreach (var member in livingEntitiesInBush)
        {
            if (member.GetBuffByID(ConstantParameter.BuffID_Bush) is not BushBuff buff) continue;
            switch (state)
            {
                case BOTH: buff.SetBushOff(); break;
                case BLUE_JUNG: buff.SetBushOff(Fraction.Blue); break;
                case RED_JUNG: buff.SetBushOff(Fraction.Red); break;
                default: buff.SetBushOn(); break;
            }
        }
    }

    BushStateFraction State() => (Blue: Has(Fraction.Blue), Red: Has(Fraction.Red), Monster: Has(Fraction.Neutral)) switch
    {
        { Blue: true, Red: true } => BOTH,
        { Blue: true, Monster: true } => BLUE_JUNG,
        { Red: true, Monster: true } => RED_JUNG,
        { Blue: true } => BLUE,
        { Red: true } => RED,
        _ => NONE,
    };

    bool Has(Fraction side) => HasHere(side) || connectedBush?.HasHere(side) == true;

    bool HasHere(Fraction side)
    {
        foreach (var member in livingEntitiesInBush)
            if (member.fraction == side) return true;
        return false;
    }
}
