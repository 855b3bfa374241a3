/*
 * Runs a match simulation and a hidden client in one process, joined by the match's own plug, and
 * saves a PNG for each chosen shot. WaitFor moves both sides on: one match frame, then client
 * steps, until its condition holds. The shots share a single running match, so each waits for a
 * moment that comes after the previous picture.
 */
using Tidehold.Client;
using Tidehold.Client.Play;
using Tidehold.Client.Window;
using Tidehold.Engine;
using Tidehold.Engine.Content;
using Tidehold.Engine.Net;
using Tidehold.Game;
using Tidehold.Game.Net;
using Tidehold.Game.Simulation;
using Tidehold.Game.Ui;
using Tidehold.Pictures;
using Tidehold.Server;
using Tidehold.StandIns;

// Plays a match of stand-ins and photographs what one of them sees.

const float Step = 1 / 60f;
// Counted on the match's clock, not in real time, so a slow machine gets the same chance.
const double LongestWait = 900;

var arguments = new CommandLine(args);
var folder = arguments.Option("out") ?? "pictures";
var only = arguments.Option("only")?.Split(',');
var seed = int.Parse(arguments.Option("seed") ?? "1");
var (width, height) = arguments.Size(1280, 720);
var quality = arguments.Quality();
arguments.RefuseRest();

var content = ContentFolder.Find();
var data = new GameData(content);
using var match = new MatchSimulation(data, seed, guests: 1);
using var client = new GameClient(data, new ClientData(content), content, new WindowOptions(width, height, Hidden: true, quality), match.Plug());
_ = new QuickEntry(client.Manager, ["Axolt", "Tazia"]);
client.Peer.Run(() =>
{
    client.Manager.ChangeIpaddress("memory:7777");
    client.Manager.Play();
});

var pilot = AddPilot();
Directory.CreateDirectory(folder);
WaitFor(() => Hero() != null && client.Window.World.HasLand);
foreach (var shot in Shot.All(data.Map))
{
    if (only != null && !only.Contains(shot.Name)) continue;
    if (!WaitFor(() => Hero() is { } hero && client.Peer.Run(() => shot.IsNow(hero))))
    {
        Console.Error.WriteLine($"{shot.Name}: this match has no such moment; try another --seed");
        continue;
    }
    if (shot.Stage is { } stage)
    {
        // The pilot goes first, so it is absent while the staged scene settles and is
        // photographed; a new one is added after the picture.
        client.Peer.Run(pilot.Remove);
        match.Server.Peer.Run(() => stage(OnServer(Hero()!)));
    }
    var end = match.Now + shot.Settle;
    WaitFor(() => match.Now >= end);
    var file = Path.Combine(folder, $"{shot.Name}.png");
    client.Window.SavePicture(client.Peer, file);
    Console.WriteLine(file);
    if (pilot.IsRemoved) pilot = AddPilot();
}

SceneObject AddPilot() => client.Peer.Run(() => client.Peer.Scenes.Lasting.Create("Pilot", static made => made.Add<Pilot>()));

HeroBase? Hero() => client.Peer.Run(static () =>
    GameplayManager.clientInstance is { clientGameTick: > 0 } ? PlayerControllerTidehold.instance?.hero : null);

// Client and server hold separate objects for one hero, and the network id leads from one to the
// other.
HeroBase OnServer(HeroBase hero) => match.Server.Peer.Run(() =>
    match.Server.Peer.Network.Find(hero.netController!.NetId)!.Get<HeroBase>()!);

bool WaitFor(Func<bool> condition)
{
    for (var end = match.Now + LongestWait; !condition();)
    {
        if (match.Now >= end) return false;
        match.Frame();
        // The half step absorbs rounding in the summed floats: a frame of 0.05 s gives a limit
        // near 0.0417, so exactly three steps run, at 0, 0.0167 and 0.0333.
        for (var time = 0f; time < GameServer.FrameSeconds - Step / 2; time += Step) client.Advance(Step);
    }
    return true;
}
