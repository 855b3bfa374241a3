using Tidehold.Engine.Views;

namespace Tidehold.Game.Net;

/// <summary>Replicates an entity's state and events to every client.</summary>
public partial class EntityNetController : NetComponent
{
    Dictionary<string, Routine>? routineActionHashmap;

    /// <summary>The entity that it replicates; null on an object that has none, or no longer.</summary>
    public BaseEntity? target => Entity.Live();

    /// <summary>What is seen of the object.</summary>
    public List<ModelView> sks { get; } = [];

    /// <summary>Also after its removal: the ruin of a tower still has a side.</summary>
    BaseEntity? Entity => field ??= Object.Get<BaseEntity>();

    LivingEntity? Unit => target as LivingEntity;

    static TideholdNetworkManager Manager => TideholdNetworkManager.instance;

    public bool IsRoutineExist(string name) => routineActionHashmap?.ContainsKey(name) == true;

    /// <summary>Keeps a routine under a name, in place of the one that runs there.</summary>
    public void RegisterAndOverwriteRoutineAction(string name, Routine routine)
    {
        UnregisterRoutineAction(name);
        (routineActionHashmap ??= []).Add(name, routine);
    }

    /// <summary>Ends the routine of that name, if there is one.</summary>
    public void UnregisterRoutineAction(string name)
    {
        if (routineActionHashmap?.Remove(name, out var routine) == true) routine.Stop();
    }

    /// <summary>Sets or clears one of the <see cref="ModelMarks"/> on all that is seen of the object.</summary>
    public void Mark(string mark, bool isOn)
    {
        foreach (var view in sks) view.Mark(mark, isOn);
    }

    /// <summary>Client: the entity has started and shows whose it is.</summary>
    public void OnEntityStarted()
    {
        UpdateFraction((byte)target!.fraction);
        if (target is TowerAttackEntity shot) shot.destroyCallback.Add(() => ShowTowerHit(shot));
        if (!IsMine) Unit?.agent?.Enabled = false;
    }

    protected override void OnCreated() => Object.GetInChildren(sks);

    /// <summary>What clients must know before the entity starts. The rest comes with the calls that are kept.</summary>
    protected override void WriteState(NetWriter writer, bool isFull)
    {
        writer.Write((byte)(Entity?.fraction ?? Fraction.Neutral));
        if (target is AttackEntity shot) writer.Write(shot.target);
    }

    protected override void ReadState(NetReader reader, bool isFull)
    {
        var side = (Fraction)reader.ReadByte();
        if (target is { } entity) entity.fraction = side;
        if (target is AttackEntity shot) shot.target = reader.ReadObject();
    }
}
