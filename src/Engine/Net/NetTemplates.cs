namespace Tidehold.Engine.Net;

/// <summary>The templates whose replicas can be spawned. Both sides know the same ones.</summary>
public sealed class NetTemplates
{
    readonly Dictionary<uint, Template> templates = [];
    readonly Dictionary<string, ReplicaPool> pools = [];

    public void Add(Template template)
    {
        var id = IdOf(template.Name);
        if (templates.TryGetValue(id, out var other) && other.Name != template.Name)
            throw new ArgumentException($"The templates '{template.Name}' and '{other.Name}' hash alike. Rename one of them.");
        templates[id] = template;
    }

    /// <summary>The template that bears a name.</summary>
    public Template? Find(string name) => Find(IdOf(name));

    /// <summary>Client: has the replicas of a template come from a pool, which also gets them back when the server removes them.</summary>
    public void AddPool(Template template, ReplicaPool pool) => pools[template.Name] = pool;

    /// <summary>Client: from now on replicas of the template are made and removed like all others.</summary>
    public void RemovePool(Template template) => pools.Remove(template.Name);

    internal ReplicaPool? PoolOf(string template) => pools.GetValueOrDefault(template);

    internal Template? Find(uint id) => templates.GetValueOrDefault(id);

    internal static uint IdOf(string name) => unchecked((uint)RemoteCall.HashOf(name));
}
