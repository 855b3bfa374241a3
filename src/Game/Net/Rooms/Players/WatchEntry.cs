namespace Tidehold.Game.Net;

/// <summary>Goes the observer's way: asks a server for its matches and joins the first.</summary>
public static class WatchEntry
{
    public static void Follow(TideholdNetworkManager manager)
    {
        var road = manager.road;
        road.OnEntered.Add(() => manager.localPlayer?.CmdRequestAllGameroomID());
        road.OnRoomsListed.Add(rooms =>
        {
            if (rooms is [var first, ..]) manager.localPlayer?.CmdRequestJoinRoom(first);
            else road.OnWatchRefused.Invoke("No match is running there.");
        });
    }
}
