namespace Tidehold.Model;

/// <summary>Whether a player can log in from anywhere, or only from the device that made the guest account.</summary>
public enum TDHAccountType
{
    Register = 101,
    Guest = 201,
}
