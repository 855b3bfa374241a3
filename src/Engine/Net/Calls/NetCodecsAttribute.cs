namespace Tidehold.Engine.Net;

/// <summary>
/// Marks a static class whose methods write and read records in calls: <c>void Write(NetWriter, T)</c> and a method that
/// takes a <see cref="NetReader"/> and returns T.
/// </summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class NetCodecsAttribute : Attribute;
