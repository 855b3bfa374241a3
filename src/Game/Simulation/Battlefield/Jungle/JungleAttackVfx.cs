/*
 * Listens to the ActionPlayer's moments and shows the effect that belongs to each name. Swings,
 * wing blasts and landings leave effects that are removed after a time, while the Dragon's flame
 * lasts from FireOn until FireOff ends it.
 */
using Tidehold.Engine.Timelines;
using Tidehold.Engine.Views;
using static Tidehold.Game.Simulation.ConstantParameter;

namespace Tidehold.Game.Simulation;

/// <summary>Client: shows a monster's effects at the moments of its actions.</summary>
public sealed class JungleAttackVfx : Component
{
    public const string Swing = "swing", Wings = "wings", FireOn = "fireOn", FireOff = "fireOff", Landing = "landing";

    const float Seconds = 2;

    LivingEntity lv = null!;
    SceneObject? mouth;

    protected override void OnStart()
    {
        // A server returns before it subscribes, so OnMoment isn't called there and lv stays
        // unset.
        if (!TideholdNetworkManager.instance.isClient) return;
        lv = Object.Get<LivingEntity>()!;
        if (lv is Dragon) mouth = lv.model!.AddChild("mouth", static made => made.Add(new AnchorView("mouth")));
        Listen(Object.Get<ActionPlayer>()!.Moment, OnMoment);
    }

    void OnMoment(string name)
    {
        switch (name)
        {
            case Swing when !lv.IsStopped: ShowSwing(); break;
            case Wings: Leave(dragonWingVfxPrefabPath); break;
            case Landing: Leave(miniBossSpawnVfxPrefabPath); break;
            case FireOn: UnitEffects.Show(dragonFireVfxPrefabPath, mouth, lv); break;
            case FireOff: lv.EndEffects(dragonFireVfxPrefabPath); break;
        }
    }

    /// <summary>The swings' effects are dealt out to the attack animations in turn; with more effects than those, one shows several.</summary>
    void ShowSwing()
    {
        var animations = lv.maxAttackIndex + 1;
        // With two animations and five effects, attack index 0 shows effects 0, 2 and 4, and index
        // 1 shows 1 and 3.
        for (var i = (int)lv.anim!.Get(ActionNames.AttackIndex); i < lv.swings.Length; i += animations) Leave(lv.swings[i]);
    }

    void Leave(string effect) => UnitEffects.Show(effect, Object, lv)?.Detach().RemoveAfter(Seconds);
}
