using Tidehold.Game.Backend.Assets;

namespace Tidehold.Game.Ui.Match;

/// <summary>
/// Marks whom the player's hero attacks, and shows that unit in the interface. Its object is the mark: it lies at the
/// target's feet as long as there is one.
/// </summary>
public sealed class AttackIndicatorDisplayer(HeroBase fromHero) : Component, IUpdated
{
    const string Mark = "Mark_Target";

    /// <summary>How much farther than it notices others the hero keeps its target.</summary>
    readonly float visionDetectOffset = fromHero.attackType == AttackType.Range ? 1.75f : 2;

    public LivingEntity? targetEntity
    {
        get => field.Live();
        private set;
    }

    /// <summary>Hangs the mark on a hero, hidden until there is a target.</summary>
    public static AttackIndicatorDisplayer Create(HeroBase hero)
    {
        var made = hero.Object.AddChild(nameof(AttackIndicatorDisplayer), made => made.Add(new AttackIndicatorDisplayer(hero)));
        AssetManager.instance?.InstantiateFromPath(Mark, made);
        made.IsShown = false;
        return made.Get<AttackIndicatorDisplayer>()!;
    }

    public void SetCurrentTargetEntity(LivingEntity? target)
    {
        targetEntity = target;
        Object.IsShown = target != null;
        if (target != null) Follow(target);
    }

    public void Update()
    {
        if (targetEntity is { } target && !IsLost(target))
        {
            Follow(target);
            SendTargetInfo(target);
            return;
        }
        SetCurrentTargetEntity(null);
        SendTargetInfo(null);
        fromHero.attackTarget = null;
    }

    /// <summary>Shows a unit in the interface's panel; null hides the panel.</summary>
    public void SendTargetInfo(LivingEntity? target)
    {
        if (BtnControllerInGame.instance is not { } hud) return;
        if (target == null) hud.SetTargetedUI(targetName: null);
        else hud.SetTargetedUI(EntityUI.NameOf(target), target.normalStats, target.additionStats, target.multiplierStats);
    }

    void Follow(LivingEntity target) => (Object.Position, Object.Rotation) = (target.Object.Position, Quaternion.Identity);

    bool IsLost(LivingEntity target) =>
        !target.IsCanTargeted || !target.isSeen || fromHero.IsDead
        || Vector3.Distance(target.Object.Position, fromHero.Object.Position) > (fromHero.detectionDistance - 5) * visionDetectOffset;
}
