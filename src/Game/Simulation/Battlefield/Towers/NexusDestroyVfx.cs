/*
 * Plays the effects of a dying Nexus on a client, timed by its death action. OnStart finds the
 * Nexus and subscribes OnMoment to the object's ActionPlayer; OnMoment turns a moment's name into
 * a call of the matching effect method. The names must match those that TowerActions schedules,
 * which is why both use nameof.
 */
using Tidehold.Engine.Timelines;
using Tidehold.Engine.Views;

namespace Tidehold.Game.Simulation;

/// <summary>Client: the light that breaks out of a falling Nexus, in the colour that the player gives its side.</summary>
public sealed class NexusDestroyVfx : Component
{
    const string Folder = "Nexus_Destroy_New/", Ruin = "Ruin_Nexus";
    const string Charge = "Charge_Nexus", Orb = "Orb_Nexus", DestroyFloor = "Destroy_Floor_Nexus", DestroyOrb = "Destroy_Orb_Nexus";
    const float SecondsOfCharge = 4, SecondsOfBurst = 1;

    Nexus nexus = null!;

    /// <summary>The heart of the Nexus, wherever it hangs.</summary>
    SceneObject OrbTransform = null!;

    public void ChargeNexusVfx() => Show(Charge, Object, SecondsOfCharge);
    public void OrbNexusVfx() => Show(Orb, OrbTransform, SecondsOfCharge);
    public void DestroyOrbNexusVfx() => Show(DestroyOrb, OrbTransform, SecondsOfBurst);

    public void DestroyFloorNexusVfx()
    {
        Show(DestroyFloor, Object, SecondsOfBurst);
        // The ruin bypasses Show, so it gets no colour suffix and no removal after 1 second as the
        // burst does.
        UnitEffects.Show(Ruin, Object, nexus);
    }

    protected override void OnStart()
    {
        // Elsewhere nexus and OrbTransform stay null, and OnMoment stays unsubscribed so that
        // nothing here uses them.
        if (!TideholdNetworkManager.instance.isClient) return;
        nexus = Object.Get<Nexus>()!;
        OrbTransform = nexus.model!.AddChild("Orb", static orb => orb.Add(new AnchorView("weapon")));
        Object.Get<ActionPlayer>()!.Moment.Add(OnMoment);
    }

    void OnMoment(string name)
    {
        switch (name)
        {
            case nameof(ChargeNexusVfx): ChargeNexusVfx(); break;
            case nameof(OrbNexusVfx): OrbNexusVfx(); break;
            case nameof(DestroyFloorNexusVfx): DestroyFloorNexusVfx(); break;
            case nameof(DestroyOrbNexusVfx): DestroyOrbNexusVfx(); break;
        }
    }

    void Show(string effect, SceneObject place, float seconds)
    {
        // The viewer decides the colour: a Red player sees his own Nexus charge with
        // Charge_Nexus_Blue.
        var isOwn = nexus.fraction == TideholdNetworkManager.instance.currentFraction;
        UnitEffects.Show($"{Folder}{effect}_{(isOwn ? "Blue" : "Red")}", place, nexus)?.RemoveAfter(seconds);
    }
}
