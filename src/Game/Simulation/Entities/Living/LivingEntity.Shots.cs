namespace Tidehold.Game.Simulation;

/// <summary>The shots of the normal attack. They are pooled, so that a long fight doesn't allocate.</summary>
public partial class LivingEntity
{
    readonly Stack<AttackEntity> spentShots = new();
    Action<AttackEntity>? takeBack;

    /// <summary>Instantiates a template in the unit's match, sets it up and spawns it on the clients.</summary>
    public T Spawn<T>(Template template, Vector3 place, Action<T> setUp) where T : BaseEntity
    {
        var made = Scene.Create(template, place, Object.Rotation);
        var entity = made.Get<T>()!;
        entity.gameRoomID = gameRoomID;
        setUp(entity);
        Peer.Network.Server?.Spawn(made);
        return entity;
    }

    /// <summary>Sends a shot off for all to see: at a target, or straight on in a direction.</summary>
    protected AttackEntity Launch(Template template, Vector3 start, SceneObject? aim, Action<LivingEntity>? land, Vector3 direction = default)
    {
        var shot = TakeSpent(template) ?? Scene.Create(template, start).Get<AttackEntity>()!;
        shot.whenSpent = takeBack ??= TakeBack;
        shot.gameRoomID = gameRoomID;
        shot.Object.Rotation = Object.Rotation;
        shot.Initialized(fraction, land, aim, start, owner: null, direction);
        shot.Object.IsShown = true;
        Peer.Network.Server?.Spawn(shot.Object);
        return shot;
    }

    AttackEntity? TakeSpent(Template template)
    {
        if (!spentShots.TryPop(out var shot)) return null;
        if (shot.Object.Name == template.Name) return shot;
        // The unit shoots with something else now.
        shot.Object.Remove();
        return null;
    }

    void TakeBack(AttackEntity shot)
    {
        if (IsRemoved)
        {
            shot.Object.Remove();
            return;
        }
        shot.Object.IsShown = false;
        if (shot.netController != null) Peer.Network.Server?.Unspawn(shot.netController.Identity);
        spentShots.Push(shot);
    }
}
