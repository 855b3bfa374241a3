namespace Tidehold.Game.Simulation;

/// <summary>Keeps the vision of every match that runs here; a client's one match has the empty id.</summary>
public sealed partial class VisionThread : Component
{
    readonly Dictionary<string, GameVision> games = [];

    public static VisionThread? instance => Peer.Current.Find<VisionThread>();

    public GameVision? Games(string id) => games.GetValueOrDefault(id);

    /// <summary>Starts a match's vision afresh.</summary>
    public void AddGame(string id) => games[id] = new GameVision(id);

    public void RemoveGame(string id) => games.Remove(id);

    public void RemoveGame() => games.Clear();

    protected override void OnCreated()
    {
        if (!Peer.Claim(this)) Object.Remove();
    }
}
