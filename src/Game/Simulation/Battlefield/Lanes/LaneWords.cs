namespace Tidehold.Game.Simulation;

/// <summary>What a lane is called in the names of its towers.</summary>
public static class LaneWords
{
    public static string Word(this LaneType lane) => lane switch
    {
        LaneType.Top => "Top",
        LaneType.Middle => "Mid",
        _ => "Bot",
    };
}
