namespace Tidehold.Game.Simulation;

/// <summary>What a skill leaves in the world for a while: a bolt on its way, a pool on the ground.</summary>
public abstract class SkillObject : BaseEntity
{
    /// <summary>Ends it, once.</summary>
    protected void End()
    {
        if (IsRemoved) return;
        destroyCallback.Invoke();
        Object.Remove();
    }

    /// <summary>Client: its effect takes the side of its hero, and is seen as the hero's effects are.</summary>
    protected void BindEffects(HeroBase hero) => Object.GetInChildren<VFXSubscriber>()?.Initialized(hero);

    /// <param name="effect">What the clients see in its place.</param>
    protected static Template TemplateOf<T>(string name, string? effect = null) where T : SkillObject, new() => new(name, made =>
    {
        made.Add<NetObject>();
        made.Add<EntityNetController>();
        made.Add<T>();
        if (effect != null && UnitEffects.Find(effect) is { } shown) made.AddChild(effect, shown.Build);
    });
}
