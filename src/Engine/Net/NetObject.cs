namespace Tidehold.Engine.Net;

/// <summary>Makes a scene object known by one id on the server and on the clients that see it.</summary>
public sealed class NetObject : Component
{
    readonly List<NetComponent> components = [];

    /// <summary>Never 0 once the object is spawned.</summary>
    public uint NetId { get; internal set; }

    /// <summary>The client that may send commands on the object. Known on the server.</summary>
    public Connection? Owner { get; internal set; }

    /// <summary>The networked components of the object; a call names one by its place here.</summary>
    public IReadOnlyList<NetComponent> Components
    {
        get
        {
            if (components.Count == 0)
                foreach (var component in Object.Components)
                    if (component is NetComponent networked) components.Add(networked);
            return components;
        }
    }
}
