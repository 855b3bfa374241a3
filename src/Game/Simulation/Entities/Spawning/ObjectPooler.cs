namespace Tidehold.Game.Simulation;

/// <summary>
/// Client: builds minions ahead, so that a wave doesn't cost a frame. An instance is used once: a returned
/// one is replaced by a new one, which carries no stale state.
/// </summary>
public sealed class ObjectPooler : Component
{
    public List<PoolingData> pooledGameObj = [];
    public readonly Dictionary<Template, Stack<SceneObject>> poolingGameObjDictionary = [];

    public static ObjectPooler? instance => Peer.Current.Find<ObjectPooler>();

    /// <summary>All replicas that wait.</summary>
    public int objectCount => poolingGameObjDictionary.Values.Sum(static pool => pool.Count);

    /// <summary>Has the replicas of an entry's template come from its pool.</summary>
    public void RegisterPool(int index)
    {
        var data = pooledGameObj[index];
        if (data.targetGameObj == null) data.InitializeData(Peer);
        if (data.targetGameObj is { } template)
            Peer.Network.Templates.AddPool(template, new ReplicaPool(() => GetGameObjFromPool(index), gone => ReturnGameObjToPool(gone, index)));
        else
            Peer.Log.Error("Target GameObj is null on RegisterPool");
    }

    /// <summary>A new replica that waits below the pooler.</summary>
    public SceneObject NewGameObjectPool(int index)
    {
        var made = Scene.Create(pooledGameObj[index].targetGameObj!);
        made.IsShown = false;
        made.Parent = Object;
        return made;
    }

    public SceneObject GetGameObjFromPool(int index) => PoolOf(index).TryPop(out var ready) ? ready : NewGameObjectPool(index);

    public void ReturnGameObjToPool(SceneObject target, int index)
    {
        if (target.Get<Minion>() is { } minion) PlayerControllerTidehold.instance?.SetMinionUnsubscript(minion);
        target.Remove();
        PoolOf(index).Push(NewGameObjectPool(index));
    }

    protected override void OnCreated() => Peer.Install(this);

    protected override void OnStart()
    {
        Listen(TideholdNetworkManager.instance.onConnectionEstablishedCallback, RegisterPools);
        Run(Fill());
    }

    protected override void OnDestroyed()
    {
        foreach (var template in poolingGameObjDictionary.Keys) Peer.Network.Templates.RemovePool(template);
    }

    Stack<SceneObject> PoolOf(int index) => poolingGameObjDictionary[pooledGameObj[index].targetGameObj!];

    /// <summary>One pool a frame.</summary>
    IEnumerator<Wait> Fill()
    {
        for (var i = 0; i < pooledGameObj.Count; i++)
        {
            var data = pooledGameObj[i];
            data.InitializeData(Peer);
            if (data.targetGameObj is not { } template || !poolingGameObjDictionary.TryAdd(template, new())) continue;
            for (var copies = 0; copies < data.maxCount; copies++) PoolOf(i).Push(NewGameObjectPool(i));
            if (Peer.Network.Client != null) RegisterPool(i);
            yield return Wait.EndOfFrame;
        }
    }

    void RegisterPools()
    {
        for (var i = 0; i < pooledGameObj.Count; i++)
            if (pooledGameObj[i].targetGameObj is { } template && poolingGameObjDictionary.ContainsKey(template)) RegisterPool(i);
    }
}
