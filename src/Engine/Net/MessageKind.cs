namespace Tidehold.Engine.Net;

/// <summary>What a message on the wire is about.</summary>
public enum MessageKind : byte
{
    /// <summary>A remote call: object, component, hash, payload.</summary>
    Call,
    /// <summary>Client: from now on it follows the game; with the pass that it was given.</summary>
    Ready,
    /// <summary>Server: the pass to show next time.</summary>
    Pass,
    /// <summary>Server: the place whose objects the client now sees; all it saw of another are gone.</summary>
    Place,
    /// <summary>Server: an object is there.</summary>
    Spawn,
    /// <summary>Server: an object is gone.</summary>
    Despawn,
    /// <summary>Server: an object became, or is no longer, the client's own.</summary>
    Owner,
    /// <summary>Server: the synchronised values of a component.</summary>
    State,
    /// <summary>Server: a kept call, sent again. Its age in seconds, then as <see cref="Call"/>.</summary>
    Replay,
}
