using Tidehold.Engine.Effects;
using Tidehold.Engine.Ground;
using Tidehold.Engine.Views;

namespace Tidehold.Game.Net;

/// <summary>
/// Binds an effect to a unit, so that it ends with it, and never gives away where one stands that the player can't see: what
/// is on a unit is seen while the unit is, and what doesn't move with one only where the player's side sees the ground.
/// </summary>
public partial class VFXSubscriber : Component, IUpdated
{
    /// <summary>Whether a unit may wear the same effect twice.</summary>
    public enum VfxType : byte
    {
        MultipleVfx,
        SingleVfx,
    }

    LivingEntity? host;

    /// <summary>What is seen of the effect.</summary>
    public SceneObject? model;

    /// <summary>The effect outlasts its unit's death.</summary>
    public bool ignoreDead;
    public VfxType vfxType;

    /// <summary>The unit that the effect belongs to and ends with.</summary>
    public LivingEntity? hostLivingEntity
    {
        get => host.Live();
        set => host = value;
    }

    /// <summary>What binds an effect as its recipe wants it.</summary>
    public static VFXSubscriber Of(EffectView view) => new()
    {
        model = view.Object,
        ignoreDead = view.Recipe.AfterDeath,
        vfxType = view.Recipe.One ? VfxType.SingleVfx : VfxType.MultipleVfx,
    };

    public void Initialized(LivingEntity? host, VfxType vfxType = VfxType.MultipleVfx)
    {
        hostLivingEntity = host;
        if (this.vfxType != VfxType.SingleVfx) this.vfxType = vfxType;
        if (host != null)
        {
            if (!host.vfxSubscribed.Contains(this)) host.vfxSubscribed.Add(this);
            if (model?.Get<EffectView>() is { } view)
            {
                view.Host = host.Object;
                view.Side = TideholdNetworkManager.instance.SideOf(host.fraction);
                view.IsMine = host.netController is { Identity.IsMine: true };
            }
        }
        // At once, or a hidden unit's effect would flash up for a frame.
        Update();
    }

    public void Update()
    {
        if (model?.Get<EffectView>() is { } view && TideholdNetworkManager.instance.isClient) view.IsSeen = IsSeen(view);
    }

    protected override void OnCreated()
    {
        hostLivingEntity = Object.GetInParents<LivingEntity>();
        hostLivingEntity?.vfxSubscribed.Add(this);
        model ??= Object;
    }

    protected override void OnDestroyed() => host?.vfxSubscribed.Remove(this);

    bool IsSeen(EffectView view)
    {
        if (UnitThatCarries(Object) is { } wearer) return wearer.isSeen && (view.Target.Live()?.Get<LivingEntity>()?.isSeen ?? true);
        if (view.Recipe.IsOnHost && hostLivingEntity is { isSeen: false }) return false;
        // Nobody's effects belong to the map, as a fountain's spray does.
        if (view.Side == ViewSide.Own || (view.Side == ViewSide.Neutral && hostLivingEntity == null)) return true;
        var vision = VisionThread.instance?.Games(hostLivingEntity?.gameRoomID ?? "");
        return vision?.IsAreaVisibleFromFraction(Object.Position.OnGround(), TideholdNetworkManager.instance.viewFraction) != false;
    }

    /// <summary>The unit that an object moves with, as a part of it or because it follows it.</summary>
    static LivingEntity? UnitThatCarries(SceneObject? part)
    {
        for (; part != null; part = part.Get<PositionConstraint>()?.Source ?? part.Parent)
            if (part.Get<LivingEntity>() is { } unit) return unit;
        return null;
    }
}
