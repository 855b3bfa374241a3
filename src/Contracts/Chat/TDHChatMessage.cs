/*
 * Holds a chat message in public fields with fixed JSON names; MessagePackage derives from it and
 * fills them from bytes, except MsgKey.
 */
using System.Text.Json.Serialization;

namespace Tidehold.Model;

/// <summary>One chat message.</summary>
public class TDHChatMessage
{
    [JsonPropertyName("channel")] public MessageChannel Channel;
    /// <summary>Counts the messages of one conversation from 1.</summary>
    [JsonPropertyName("no")] public int MessageNumber;
    [JsonPropertyName("sender")] public string? Sender;
    [JsonPropertyName("receiver")] public string? Receiver;
    [JsonPropertyName("lobby_id")] public string? LobbyID;
    /// <summary>Names the conversation.</summary>
    [JsonPropertyName("key")] public string? MsgKey;
    [JsonPropertyName("msg")] public string? Message;

    /// <summary>
    /// The switch picks only the prefix; Message is appended in every case, and null adds nothing.
    /// Lobby 7, number 3, sender ann and text hi give "[L-7] [Seq:3] ann: hi".
    /// </summary>
    public string DebugString() => Channel switch
    {
        MessageChannel.Global => $"[G] [Seq:{MessageNumber}] {Sender}: ",
        MessageChannel.Lobby => $"[L-{LobbyID}] [Seq:{MessageNumber}] {Sender}: ",
        MessageChannel.Private => $"[P-{Sender}->{Receiver}] [Seq:{MessageNumber}]: ",
        MessageChannel.System => "[Sys]:",
        _ => "",
    } + Message;
}
