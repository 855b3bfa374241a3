using Tidehold.Engine.Effects;
using Tidehold.Engine.Ground;

namespace Tidehold.Game.Net;

/// <summary>Binds an effect to a unit, so that it ends with it and never gives away where one stands that the player can't see.</summary>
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

    public bool isAlwaysVisible;

    /// <summary>The effect outlasts its unit's death.</summary>
    public bool ignoreDead;

    /// <summary>Seen while its unit is, wherever the effect itself lies.</summary>
    public bool isRelyOnHero;

    /// <summary>Seen by the unit's own side always, by the others while the unit is.</summary>
    public bool isVisibleOnTeam;

    /// <summary>The height at which it stands while it is seen.</summary>
    public float originalModelPosY;
    public VfxType vfxType;

    /// <summary>The unit that wears the effect.</summary>
    public LivingEntity? hostLivingEntity
    {
        get => host.Live();
        set => host = value;
    }

    /// <summary>What binds an effect as its recipe wants to be seen.</summary>
    public static VFXSubscriber Of(EffectView view) => new()
    {
        model = view.Object,
        ignoreDead = view.Recipe.AfterDeath,
        isRelyOnHero = view.Recipe.Sight == EffectSight.Host,
        isVisibleOnTeam = view.Recipe.Sight == EffectSight.Side,
        isAlwaysVisible = view.Recipe.Sight == EffectSight.Always,
        vfxType = view.Recipe.One ? VfxType.SingleVfx : VfxType.MultipleVfx,
    };

    public void Initialized(LivingEntity? host, VfxType vfxType = VfxType.MultipleVfx)
    {
        hostLivingEntity = host;
        if (this.vfxType != VfxType.SingleVfx) this.vfxType = vfxType;
        model ??= Object;
        model.IsShown = true;
        originalModelPosY = model.Position.Y;
        if (host == null) return;
        if (!host.vfxSubscribed.Contains(this)) host.vfxSubscribed.Add(this);
        if (model.Get<EffectView>() is not { } view) return;
        view.Host = host.Object;
        view.Side = TideholdNetworkManager.instance.SideOf(host.fraction);
        view.IsMine = host.netController is { Identity.IsMine: true };
    }

    public void SetVisible(bool b)
    {
        if (!isAlwaysVisible) Object.IsShown = b;
    }

    public void SetVfxActiveAfterInitialize()
    {
        if (hostLivingEntity is not { } unit || unit.GetBuffByID(ConstantParameter.BuffID_Bush) is not { } bush) return;
        if (!bush.isActive) model!.IsShown = true;
        else if (unit.fraction != TideholdNetworkManager.instance.currentFraction) model!.IsShown = false;
    }

    public void Update()
    {
        var manager = TideholdNetworkManager.instance;
        if (model is not { } shown || !manager.isClient) return;
        if (isRelyOnHero)
        {
            shown.IsShown = hostLivingEntity is not { isSeen: false };
            return;
        }
        shown.IsShown = true;
        if (isAlwaysVisible || hostLivingEntity is not { } unit || VisionThread.instance?.Games(unit.gameRoomID) is not { } vision) return;
        var viewer = manager.viewFraction;
        var isOwn = viewer == unit.fraction;
        var constraint = isVisibleOnTeam ? Object.Get<PositionConstraint>() : null;
        var isSeen = isOwn || (constraint == null ? IsVisible(Object) : unit.isSeen && IsVisible(unit.Object));
        if (constraint != null && !isOwn) constraint.Enabled = isSeen;
        Lift(shown, isSeen ? originalModelPosY : EffectView.HiddenHeight);

        bool IsVisible(SceneObject at) => vision.IsAreaVisibleFromFraction(at.Position.OnGround(), viewer);
    }

    protected override void OnCreated()
    {
        hostLivingEntity = Object.GetInParents<LivingEntity>();
        hostLivingEntity?.vfxSubscribed.Add(this);
        if (model != null) model.IsShown = false;
        else model = Object;
        originalModelPosY = model.Position.Y;
    }

    protected override void OnDestroyed() => host?.vfxSubscribed.Remove(this);

    static void Lift(SceneObject model, float height)
    {
        if (model.Position.Y != height) model.Position = model.Position with { Y = height };
    }
}
