namespace Tidehold.Services;

/// <summary>The rate limits. Each allows a burst, then so many requests a minute.</summary>
public sealed class LimitSettings
{
    /// <summary>Log-ins, sign-ups and account forms from one address.</summary>
    public int AddressBurst { get; set; } = 40;
    public int AddressPerMinute { get; set; } = 20;

    /// <summary>Log-ins to one account from one address, and its codes for a new password.</summary>
    public int AccountBurst { get; set; } = 10;
    public int AccountPerMinute { get; set; } = 2;

    /// <summary>Log-ins to one account from all addresses together.</summary>
    public int AccountTotalBurst { get; set; } = 100;
    public int AccountTotalPerMinute { get; set; } = 20;

    /// <summary>What each client outside a match asks once a second. Requests over the limit are queued, not refused.</summary>
    public int PollBurst { get; set; } = 8;
    public int PollsPerMinute { get; set; } = 300;

    /// <summary>Requests of one player that change something, such as chat messages.</summary>
    public int WriteBurst { get; set; } = 100;
    public int WritesPerMinute { get; set; } = 60;

    /// <summary>The same of all players at one address, who may be one stranger with many guests.</summary>
    public int AddressWriteBurst { get; set; } = 1000;
    public int AddressWritesPerMinute { get; set; } = 600;

    /// <summary>What each player may change on his way into a match, whatever others do at his address: his searches, parties and presence.</summary>
    public int OwnWriteBurst { get; set; } = 20;
    public int OwnWritesPerMinute { get; set; } = 1;
}
