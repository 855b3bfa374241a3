using Tidehold.Client.Play;
using Tidehold.Client.Window;
using Tidehold.Engine.Content;
using Tidehold.Engine.Net;
using Tidehold.Game;
using Tidehold.Game.Ui;
using Tidehold.Game.Ui.Match;
using Tidehold.Server;

namespace Tidehold.Dev.Pictures;

/// <summary>Sits in a simulated match with a real client, which a pilot plays, and takes pictures at the right moments.</summary>
sealed class Reporter : IDisposable
{
    const float Step = 1 / 60f;
    const double LongestWait = 1200, FilmInterval = 0.5;
    const int FramesToPaint = 20;

    readonly GameData data;
    readonly MatchSimulation match;
    readonly GameClient client;
    SceneObject pilot;

    public Reporter(WindowOptions options, int seed)
    {
        var content = ContentFolder.Find();
        data = new GameData(content);
        match = new MatchSimulation(data, seed, guests: 1);
        client = new GameClient(data, new ClientData(content), content, options, match.Plug());
        _ = new QuickEntry(client.Manager, ["Axolt"]);
        client.Peer.Run(() =>
        {
            client.Manager.ChangeIpaddress("memory:7777");
            client.Manager.Play();
        });
        pilot = AddPilot();
    }

    public GameClient Client => client;

    /// <param name="only">The shots to take; null for all.</param>
    /// <param name="film">How many more pictures follow each shot, half a second apart.</param>
    public void Shoot(string folder, string[]? only, int film)
    {
        foreach (var shot in Shot.All(data.Map))
        {
            if (only != null && !only.Contains(shot.Name)) continue;
            if (WaitFor(shot)) Take(shot, Path.Combine(folder, shot.Name), film);
            else Console.Error.WriteLine($"{shot.Name}: this match has no such moment; try another --seed");
        }
    }

    /// <summary>Plays on until the shot's moment. False if it doesn't come.</summary>
    public bool WaitFor(Shot shot) => WaitFor(() => client.Window.World.HasLand && Hero() is { } hero && client.Peer.Run(() => shot.IsNow(hero)));

    /// <summary>One frame of the server and the stand-ins; the client's own is the caller's to play.</summary>
    public void AdvanceOthers()
    {
        match.Frame();

        // The pilot presses no keys.
        client.Peer.Find<AFKManager>()?.StartCountAFK();
    }

    public void Dispose()
    {
        client.Dispose();
        match.Dispose();
    }

    void Take(Shot shot, string name, int film)
    {
        if (shot.Stage is { } stage)
        {
            client.Peer.Run(pilot.Remove);
            var server = match.Server.Peer;
            server.Run(() => stage(server.Network.Find(Hero()!.netController!.NetId)!.Get<HeroBase>()!));
        }
        Save($"{name}.png", shot.Settle);
        for (var i = 1; i <= film; i++) Save($"{name}-{i:00}.png", FilmInterval);
        if (pilot.IsRemoved) pilot = AddPilot();
    }

    void Save(string file, double afterSeconds)
    {
        var end = match.Now + afterSeconds;
        WaitFor(() => match.Now >= end);
        // The fog follows the camera over several frames.
        for (var i = 0; i < FramesToPaint; i++) client.Window.Prepare(client.Peer, client.Window.View.Size);
        client.Window.SavePicture(client.Peer, file);
        Console.WriteLine(file);
    }

    SceneObject AddPilot() => client.Peer.Run(() => client.Peer.Scenes.Lasting.Create("Pilot", static made => made.Add<Pilot>()));

    HeroBase? Hero() => client.Peer.Run(static () =>
        GameplayManager.clientInstance is { clientGameTick: > 0 } ? PlayerControllerTidehold.instance?.hero : null);

    bool WaitFor(Func<bool> condition)
    {
        for (var end = match.Now + LongestWait; !condition();)
        {
            if (match.Now >= end) return false;
            // The map is built in real time, which the match would leave far behind.
            if (!client.Window.World.HasLand) Thread.Sleep(TimeSpan.FromSeconds(GameServer.FrameSeconds));
            AdvanceOthers();
            for (var time = 0f; time < GameServer.FrameSeconds - Step / 2; time += Step) client.Advance(Step);
        }
        return true;
    }
}
