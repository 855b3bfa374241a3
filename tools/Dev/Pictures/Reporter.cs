using Tidehold.Client.Play;
using Tidehold.Client.Window;
using Tidehold.Engine.Content;
using Tidehold.Engine.Net;
using Tidehold.Game;
using Tidehold.Game.Ui;
using Tidehold.Server;

namespace Tidehold.Dev.Pictures;

/// <summary>Sits in a simulated match with a real client, which a pilot plays, and takes pictures at the right moments.</summary>
sealed class Reporter : IDisposable
{
    const float Step = 1 / 60f;
    const double LongestWait = 900;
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

    /// <param name="only">The shots to take; nothing for all.</param>
    public void Shoot(string folder, string[]? only)
    {
        WaitFor(() => Hero() != null && client.Window.World.HasLand);
        foreach (var shot in Shot.All(data.Map))
        {
            if (only != null && !only.Contains(shot.Name)) continue;
            if (WaitFor(() => Hero() is { } hero && client.Peer.Run(() => shot.IsNow(hero)))) Take(shot, Path.Combine(folder, $"{shot.Name}.png"));
            else Console.Error.WriteLine($"{shot.Name}: this match has no such moment; try another --seed");
        }
    }

    public void Dispose()
    {
        client.Dispose();
        match.Dispose();
    }

    void Take(Shot shot, string file)
    {
        if (shot.Stage is { } stage)
        {
            client.Peer.Run(pilot.Remove);
            var server = match.Server.Peer;
            server.Run(() => stage(server.Network.Find(Hero()!.netController!.NetId)!.Get<HeroBase>()!));
        }
        var end = match.Now + shot.Settle;
        WaitFor(() => match.Now >= end);
        // The ground that came into view since the last picture is painted over several frames.
        for (var i = 0; i < FramesToPaint; i++) client.Window.DrawStill(client.Peer);
        client.Window.SavePicture(client.Peer, file);
        Console.WriteLine(file);
        if (pilot.IsRemoved) pilot = AddPilot();
    }

    SceneObject AddPilot() => client.Peer.Run(() => client.Peer.Scenes.Lasting.Create("Pilot", static made => made.Add<Pilot>()));

    HeroBase? Hero() => client.Peer.Run(static () =>
        GameplayManager.clientInstance is { clientGameTick: > 0 } ? PlayerControllerTidehold.instance?.hero : null);

    bool WaitFor(Func<bool> condition)
    {
        for (var end = match.Now + LongestWait; !condition();)
        {
            if (match.Now >= end) return false;
            match.Frame();
            for (var time = 0f; time < GameServer.FrameSeconds - Step / 2; time += Step) client.Advance(Step);
        }
        return true;
    }
}
