using Tidehold.Engine.Net;

namespace Tidehold.Game.Net;

/// <summary>Health, mana, shields, bars and side.</summary>
public partial class EntityNetController
{
    [Command(RequiresAuthority = false)]
    void RequestHealth() { }

    [Command(RequiresAuthority = false)]
    protected virtual void RequestFraction() { }

    [Rpc]
    void UpdateHeatlh(float health, float maxHealth) { }

    [Rpc]
    protected virtual void UpdateFraction(byte side) { }

    [Rpc]
    void UpdateMana(float mana, float maxMana) { }

    [Rpc]
    void UpdateMagicalShield(float value) { }

    [Rpc]
    void UpdateDamageShield(float value) { }

    [Rpc]
    void UpdateDamageBar(float value) { }

    [Rpc]
    void UpdateJungleBar(float value) { }
}
