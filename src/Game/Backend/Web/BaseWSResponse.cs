using System.Net;
using System.Text.Json;
using Tidehold.Model;

namespace Tidehold.API;

/// <summary>What every reply of the backend tells. Each kind of reply adds what it reads from the reply's data.</summary>
public class BaseWSResponse
{
    public string? requestURL;
    public bool success;
    public string? errorMsg;
    /// <summary>Finds the failure in the backend's log.</summary>
    public string? errorTrackID;
    public int statusCode;
    /// <summary>The backend could not be reached, or the connection broke.</summary>
    public bool isNetworkError;
    public string? rawResponse;

    /// <summary>The reply holds a token, so no log may show it.</summary>
    protected internal virtual bool IsSecret => false;

    /// <summary>Why the request failed, in words for a player.</summary>
    public string Reason => isNetworkError ? $"The game's backend can't be reached: {errorMsg}" : errorMsg ?? $"The game's backend answered with {statusCode}.";

    public bool Is(HttpStatusCode status) => statusCode == (int)status;

    public bool Success() => success;
    public string? ErrorMsg() => errorMsg;
    public int StatusCode() => statusCode;

    public static T FromNetworkError<T>(int statusCode, string? errorMsg) where T : BaseWSResponse, new() => new()
    {
        isNetworkError = true,
        statusCode = statusCode,
        errorMsg = string.IsNullOrEmpty(errorMsg) ? "network error" : errorMsg,
    };

    /// <summary>Throws when the reply isn't what its kind promises.</summary>
    public void ParseFromJSONObject(JsonElement reply)
    {
        success = reply.GetProperty("success").GetBoolean();
        errorMsg = Text(reply, "errors");
        statusCode = reply.GetProperty("statusCode").GetInt32();
        errorTrackID = Text(reply, "eID");
        if (success) ReadData(reply.TryGetProperty("data", out var data) ? data : default);
    }

    protected virtual void ReadData(JsonElement data) { }

    protected static string? Text(JsonElement from, string key) => from.TryGetProperty(key, out var text) ? text.GetString() : null;

    /// <summary>A record or a list, which must be there.</summary>
    protected static T Read<T>(JsonElement from, string key) =>
        from.GetProperty(key).Deserialize<T>(WireJson.Options) ?? throw new JsonException($"'{key}' is null.");
}
