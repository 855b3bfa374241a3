namespace Tidehold.Engine.Net;

/// <summary>The templates whose copies can be spawned. Both sides know the same ones.</summary>
public sealed class NetTemplates
{
    readonly Dictionary<uint, Template> templates = [];

    public void Add(Template template)
    {
        var id = IdOf(template.Name);
        if (templates.TryGetValue(id, out var other) && other.Name != template.Name)
            throw new ArgumentException($"The templates '{template.Name}' and '{other.Name}' hash alike. Rename one of them.");
        templates[id] = template;
    }

    internal Template? Find(uint id) => templates.GetValueOrDefault(id);

    internal static uint IdOf(string name) => unchecked((uint)RemoteCall.HashOf(name));
}
