/*
 * Runs the rest of the pipeline and turns exceptions and bare error statuses into refusals in the
 * envelope. A Refusal keeps its own status and text, while a damaged database and unexpected
 * exceptions are logged and become a 500. Those two are caught only before the response has
 * started, since its status can't be changed afterwards. A request that the caller aborted gets no
 * reply.
 */
namespace Tidehold.Services;

/// <summary>Turns whatever goes wrong into the envelope, so that no caller ever sees anything else.</summary>
sealed class Failures(ILogger<Failures> log, ThrottledLog<Failures> warnings) : IMiddleware
{
    public async Task InvokeAsync(HttpContext context, RequestDelegate next)
    {
        try
        {
            // Encoding is null when .NET doesn't know the charset's name: "utf-8" or no charset
            // passes, a made-up name gets 415.
            Refusal.Unless(context.Request.GetTypedHeaders().ContentType is not { Charset.HasValue: true, Encoding: null },
                "This request is written in an unknown charset.", StatusCodes.Status415UnsupportedMediaType);
            await next(context);
            // Gives a body to statuses set without one, such as the 404 of an unmatched route.
            if (context.Response is { HasStarted: false, StatusCode: >= 400 and var status })
                await Envelope.Refuse(context, status, status == 404 ? "There is nothing here." : "This request makes no sense here.");
        }
        catch (Refusal refusal)
        {
            await Envelope.Refuse(context, refusal.Status, refusal.Message);
        }
        catch (BadHttpRequestException e)
        {
            await Envelope.Refuse(context, e.StatusCode, "This request can't be read.");
        }
        catch (OperationCanceledException) when (context.RequestAborted.IsCancellationRequested)
        {
        }
        catch (DamagedDatabase damage) when (!context.Response.HasStarted)
        {
            warnings.Warning(damage.Message);
            await Envelope.Refuse(context, StatusCodes.Status500InternalServerError, "This game's database is damaged. The backend's log tells its host what to do.");
        }
        catch (Exception e) when (!context.Response.HasStarted)
        {
            // The client shows the text and the id without a space between them.
            var eID = Guid.NewGuid().ToString("N")[..8];
            // The same id goes into the log and the reply, so a player's report leads to this
            // entry.
            log.LogError(e, "{Method} {Path} failed, {ID}", context.Request.Method, context.Request.Path, eID);
            await Envelope.Refuse(context, StatusCodes.Status500InternalServerError, "Something went wrong here. Please try again. #", eID);
        }
    }
}
