using Tidehold.Engine.Timelines;

namespace Tidehold.Game.Simulation;

/// <summary>Client: the sound that a unit of this kind makes as it begins an action. What the player doesn't see, he doesn't hear.</summary>
public sealed class ActionSound : ActionBehaviour
{
    public override void Enter(ActionPlayer player)
    {
        if (!TideholdNetworkManager.instance.isClient || player.Object.Get<LivingEntity>() is not { isSeen: true } unit) return;
        if (unit.sounds.TryGetValue(player.State.Name, out var key)) WorldSounds.Play(key, unit.Object.Position, unit.netController is { Identity.IsMine: true });
    }
}
