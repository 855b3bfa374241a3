namespace Tidehold.Engine.Views;

/// <summary>What the player's side sees of the ground. Game code keeps it up to date; a window lays fog over the rest.</summary>
public sealed class SightView : Component
{
    /// <summary>How far each of the eyes sees, walls or not.</summary>
    public float Reach { get; set; } = 20;

    /// <summary>Spectators know no fog.</summary>
    public bool SeesAll { get; set; }

    /// <summary>Where those stand who see for the side, as (x, z).</summary>
    public List<Vector2> Eyes { get; } = [];

    /// <summary>The one made last counts.</summary>
    protected override void OnCreated() => Peer.Install(this);
}
