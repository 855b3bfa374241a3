using Tidehold.Engine.Views;

namespace Tidehold.Game.Simulation;

/// <summary>What is shown on and over the unit.</summary>
public partial class LivingEntity
{
    /// <summary>The template of what stands over a unit.</summary>
    public const string Bars = "Bars";

    /// <summary>The seconds of an effect that stays until it is destroyed by name.</summary>
    public const float UntilEnded = -1;

    const float ShakeRadius = 20;

    /// <summary>The object that carries the bars over the unit.</summary>
    public SceneObject? gameUI;
    public Vector3 scaleGameUI;
    public bool isHideUIHp;

    /// <summary>The effects that are bound to the unit.</summary>
    public List<VFXSubscriber> vfxSubscribed { get; set; } = [];

    /// <summary>The effect of a blow on the unit.</summary>
    public Template? vfxHitParticle;

    /// <summary>The names of what its blows and its swings look like.</summary>
    public string? hit;
    public string[] swings = [], empoweredSwings = [];

    /// <summary>The keys of its sounds, by action.</summary>
    public IReadOnlyDictionary<string, string> sounds = new Dictionary<string, string>();

    IUnitBars? bars;

    /// <summary>Client: the unit and its bars take the colour of their side as the player sees it.</summary>
    public void UpdateUIFraction(Fraction side)
    {
        bars?.InitializedHPBar();
        Object.GetInChildren<ModelView>()?.Side = TideholdNetworkManager.instance.SideOf(fraction);
    }

    /// <summary>Server: shows an effect on a hero to all players; other units show none.</summary>
    /// <param name="isLeftBehind">It stays where the hero stands now.</param>
    public void ShowEffect(string effect, float seconds = UntilEnded, bool isLeftBehind = false) =>
        Player?.RpcHeroSpawnVfx(effect, Object, seconds, isLeftBehind, isTrackingVfx: false);

    /// <summary>Server: hides the bars over a hero on all clients, or shows them again.</summary>
    public void SetBarsHidden(bool isHidden)
    {
        isHideUIHp = isHidden;
        Player?.RpcSendHideUIHpMp(isHidden);
    }

    /// <summary>Server: shakes the screens of all heroes around, friend or foe, and returns them. By default it is one heavy impact.</summary>
    public List<HeroBase> ShakeScreens(float seconds = 0.5f, float intensity = 2)
    {
        var heroes = GetHeroesOfOpponentInRadius(Scene, Object.Position, Fraction.Neutral, ShakeRadius - ConstantParameter.SharedRewardRadius);
        foreach (var hero in heroes) hero.Player?.TargetSendScreenShake(null, seconds, intensity);
        return heroes;
    }

    /// <summary>Puts out the fires on the unit's body.</summary>
    public void DestroyVfxAfterDie()
    {
        for (var i = Object.Children.Count - 1; i >= 0; i--)
            if (Object.Children[i].Name.Contains(ConstantParameter.burntVfxPrefabPath)) Object.Children[i].Remove();
    }

    /// <summary>Client: outlines the unit that the player aims at.</summary>
    public void ShowAsTarget(bool isTarget) => Object.GetInChildren<ModelView>()?.Mark(ModelMarks.Target, isTarget);

    /// <summary>Shows the unit as dazed, or no longer; a speed given also becomes that of its actions.</summary>
    public void SetStunPose(bool isDazed, float? speed)
    {
        if (anim == null) return;
        anim.Set(ActionNames.IsStunned, isDazed);
        if (speed is { } value) anim.Speed = value;
    }

    /// <summary>Client: gives the model its sockets, and finds the effect of the unit's blows.</summary>
    void PlaceEffects()
    {
        if (!IsClient) return;
        if (model != null) ModelPlaces.AddTo(model, AimHeight, this is HeroBase);
        if (hit != null) vfxHitParticle ??= UnitEffects.Find(hit);
    }

    void FindBars()
    {
        // Only players' clients have a template for them.
        if (IsClient && UnitEffects.Find(Bars) is { } template) Object.AddChild(Bars, template.Build);
        bars = Object.GetInChildren<IUnitBars>();
        if (bars is Component shown) gameUI = shown.Object;
        if (gameUI != null && gameUI.LocalScale != Vector3.Zero) scaleGameUI = gameUI.LocalScale;
    }
}
