namespace Tidehold.StandIns;

/// <summary>Stand-ins keep nobody in a match: after a moment they agree to any surrender.</summary>
sealed class Voting : Component
{
    const double LongestHesitation = 4;

    protected override void OnCreated() =>
        Listen(TideholdNetworkManager.instance.road.OnSurrenderAsked, () => After(1 + Peer.Random.NextDouble() * LongestHesitation, Agree));

    static void Agree() => PlayerControllerTidehold.instance?.CmdAcceptSurrender(TideholdNetworkManager.instance.currentFraction, isAccept: true);
}
