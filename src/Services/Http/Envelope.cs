using System.Text.Json.Serialization;

namespace Tidehold.Services;

/// <summary>The JSON wrapper of every reply.</summary>
sealed record Envelope(
    bool success,
    string? errors,
    int statusCode,
    [property: JsonIgnore(Condition = JsonIgnoreCondition.WhenWritingNull)] string? eID = null,
    [property: JsonIgnore(Condition = JsonIgnoreCondition.WhenWritingNull)] object? data = null)
{
    static readonly object EmptyData = new { };

    /// <summary>Lets an endpoint return just what stands under "data".</summary>
    public static async ValueTask<object?> Wrap(EndpointFilterInvocationContext context, EndpointFilterDelegate next)
    {
        var data = await next(context);
        // The framework turns an endpoint that returns nothing into an empty IResult.
        return new Envelope(success: true, errors: null, StatusCodes.Status200OK, data: data is null or IResult ? EmptyData : data);
    }

    public static Task Refuse(HttpContext context, int status, string text, string? eID = null)
    {
        context.Response.StatusCode = status;
        return context.Response.WriteAsJsonAsync(new Envelope(success: false, text, status, eID));
    }
}
