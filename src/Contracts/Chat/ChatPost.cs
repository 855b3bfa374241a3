namespace Tidehold.Model;

/// <summary>A message to one player, or without a receiver to the own party.</summary>
public sealed record ChatPost(MessageChannel channel, string? receiver, string? msg);
