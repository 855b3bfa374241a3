using System.Runtime.Serialization;
using Tidehold.Engine.Storage;
using Tidehold.Game.Catalogue;

namespace Tidehold.Game.Backend;

/// <summary>The copy of a player's item builds on his machine: one object graph in the [MS-NRBF] format.</summary>
public sealed class StoredData
{
    /// <summary>Three builds for each hero, by the hero's sku.</summary>
    public Dictionary<string, ItemBuildData[]> heroBuildData = [];

    /// <summary>The file. Without one nothing is kept.</summary>
    public static string? SaveLocation
    {
        get => Peer.Current.State<Location>().Path;
        set => Peer.Current.State<Location>().Path = value;
    }

    /// <summary>A failure is only logged: the backend has the builds too.</summary>
    public static void SaveToBinary(StoredData data)
    {
        if (SaveLocation is not { } path) return;
        try
        {
            OwnFile.Write(path, StoredDataWriter.Write(data));
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Peer.Current.Log.Warning($"The item builds could not be saved: {e.Message}");
        }
    }

    /// <summary>Null when there is no file or it holds another class. A damaged one is set aside.</summary>
    public static StoredData? ReadFromBinary()
    {
        if (SaveLocation is not { } path || !File.Exists(path)) return null;
        try
        {
            return Read(path);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Peer.Current.Log.Warning($"The item builds could not be read: {e.Message}");
            return null;
        }
    }

    static StoredData? Read(string path)
    {
        using var bytes = new MemoryStream(File.ReadAllBytes(path));
        try
        {
            return StoredDataReader.Read(bytes);
        }
        catch (Exception e) when (e is SerializationException or IOException or NotSupportedException or InvalidOperationException
            or ArgumentException or FormatException or KeyNotFoundException)
        {
            Peer.Current.Log.Warning($"{path} is damaged and is set aside: {e.Message}");
            File.Move(path, $"{path}.damaged", overwrite: true);
            return null;
        }
    }

    sealed class Location
    {
        public string? Path { get; set; }
    }
}
