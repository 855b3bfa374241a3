using System.Net.NetworkInformation;
using System.Net.Sockets;

namespace Tidehold.Client;

/// <summary>A port of this machine that one of the game's programs serves.</summary>
sealed record LocalPort(ProtocolType Protocol, int Number)
{
    /// <summary>Whether any program listens there.</summary>
    public bool IsTaken
    {
        get
        {
            var machine = IPGlobalProperties.GetIPGlobalProperties();
            var listeners = Protocol == ProtocolType.Udp ? machine.GetActiveUdpListeners() : machine.GetActiveTcpListeners();
            return listeners.Any(listener => listener.Port == Number);
        }
    }

    public override string ToString() => $"{Protocol.ToString().ToUpperInvariant()} port {Number}";
}
