using System.Net;
using System.Net.Http.Json;

namespace Tidehold.Menus.Tests;

/// <summary>The way to the real backend, on which a test can refuse requests or hold their replies back.</summary>
public sealed class FaultyLine() : DelegatingHandler(new SocketsHttpHandler())
{
    public const string Reason = "The harbour is closed.";

    /// <summary>Requests whose method and address hold this text are refused, as "PUT /api/v1/me/profile".</summary>
    public string? Refused { get; set; }

    /// <summary>So many of these are answered before.</summary>
    public int Spared { get; set; }

    /// <summary>Replies to requests that hold this text wait for <see cref="Release"/>.</summary>
    public string? Held { get; set; }

    public TaskCompletionSource Release { get; } = new();

    protected override async Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken cancellationToken)
    {
        var line = $"{request.Method} {request.RequestUri!.PathAndQuery}";
        if (Refused != null && line.Contains(Refused) && Spared-- <= 0)
            return new HttpResponseMessage(HttpStatusCode.Conflict) { Content = JsonContent.Create(new { success = false, statusCode = 409, errors = Reason }) };
        var isHeld = Held != null && line.Contains(Held);
        var reply = await base.SendAsync(request, cancellationToken);
        if (isHeld) await Release.Task;
        return reply;
    }
}
