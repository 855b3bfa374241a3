using Tidehold.Engine.Net;

namespace Tidehold.Game.Net;

/// <summary>A player's hand on a hero: the commands of its owner and what the server tells about it.</summary>
public sealed partial class PlayerControllerTidehold : NetComponent
{
    const ulong OwnerUserIDBit = 1;

    string? _ownerUserID = "";

    /// <summary>The user id of the player whose hero this is, on every peer.</summary>
    public string? ownerUserID
    {
        get => _ownerUserID;
        set
        {
            if (value == _ownerUserID) return;
            _ownerUserID = value;
            MarkDirty(OwnerUserIDBit);
        }
    }

    protected override void WriteState(NetWriter writer, bool isFull)
    {
        if (!isFull) writer.Write(DirtyBits);
        if (isFull || (DirtyBits & OwnerUserIDBit) != 0) writer.Write(_ownerUserID);
    }

    protected override void ReadState(NetReader reader, bool isFull)
    {
        if (isFull || (reader.ReadUInt64() & OwnerUserIDBit) != 0) _ownerUserID = reader.ReadString();
    }

    [Command]
    void RequestGold() { }

    [Command]
    void RequestSetMiniMap() { }

    [Command(RequiresAuthority = false)]
    void RequestPlayerName() { }

    [Rpc]
    void ReceiveGameTick(int gameTick) { }
}
