namespace Tidehold.Game.Net;

/// <summary>The client's connection.</summary>
public sealed partial class TideholdNetworkManager
{
    public void StopClient() { }

    public IReadOnlySet<string> heroNames = new HashSet<string>();

    public bool IsHero(string name) => heroNames.Contains(name);
}
