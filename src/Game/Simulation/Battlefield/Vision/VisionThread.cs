namespace Tidehold.Game.Simulation;

/// <summary>Keeps the vision of every match that runs here; a client's one match has the empty id.</summary>
public sealed class VisionThread : Component, IUpdated
{
    readonly Dictionary<string, GameVision> games = [];

    public static VisionThread? instance => Peer.Current.Find<VisionThread>();

    public GameVision? Games(string id) => games.GetValueOrDefault(id);

    /// <summary>Starts a match's vision afresh.</summary>
    public void AddGame(string id) => games[id] = new GameVision(id);

    public void RemoveGame(string id) => games.Remove(id);

    public void RemoveGame() => games.Clear();

    /// <summary>A server shows nothing: whom each side sees there is told by bushes and invisibility.</summary>
    public void Update()
    {
        if (!TideholdNetworkManager.instance.isClient) return;
        foreach (var game in games.Values) game.UpdateVisibility();
    }

    protected override void OnCreated()
    {
        if (!Peer.Claim(this)) Object.Remove();
    }
}
