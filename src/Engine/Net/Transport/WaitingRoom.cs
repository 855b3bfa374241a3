using System.Net;

namespace Tidehold.Engine.Net;

/// <summary>
/// Those that a server has let connect and not into its game yet. Anybody can send a request to connect, so when there are
/// too many, the next is refused before it costs anything.
/// </summary>
public sealed class WaitingRoom<T> where T : class
{
    readonly Dictionary<IPAddress, List<T>> byHost = [];

    public int Count { get; private set; }

    /// <summary>Whether one more from this address may connect.</summary>
    /// <param name="displaced">Who must go for him: a full room takes from the address that has most in it.</param>
    public bool HasPlaceFor(IPAddress address, out T? displaced)
    {
        displaced = null;
        var own = byHost.GetValueOrDefault(CustomerAddress.Of(address))?.Count ?? 0;
        if (own >= NetLimits.MostUnidentifiedOfOneHost) return false;
        if (Count < NetLimits.MostUnidentified) return true;

        var busiest = byHost.Values.MaxBy(static ofHost => ofHost.Count)!;
        if (busiest.Count <= own + 1) return false;
        displaced = busiest[0];
        return true;
    }

    public void Enter(IPAddress address, T one)
    {
        var host = CustomerAddress.Of(address);
        if (!byHost.TryGetValue(host, out var ofHost)) byHost[host] = ofHost = [];
        ofHost.Add(one);
        Count++;
    }

    /// <summary>Does nothing for one who has left before.</summary>
    public void Leave(IPAddress address, T one)
    {
        var host = CustomerAddress.Of(address);
        if (!byHost.TryGetValue(host, out var ofHost) || !ofHost.Remove(one)) return;
        Count--;
        if (ofHost.Count == 0) byHost.Remove(host);
    }

    public void Clear()
    {
        byHost.Clear();
        Count = 0;
    }
}
