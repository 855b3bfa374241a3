namespace Tidehold.Services;

/// <summary>How often one may knock at the door: so many times at once, then so many a minute.</summary>
public sealed class LimitSettings
{
    public int AddressBurst { get; set; } = 40;
    public int AddressPerMinute { get; set; } = 20;
    public int AccountBurst { get; set; } = 10;
    public int AccountPerMinute { get; set; } = 2;
}
