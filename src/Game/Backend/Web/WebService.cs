/*
 * Turns a GET, POST or PUT into a routine that its caller advances step by step. Request starts
 * Send as a task, waits for it, then passes the finished task to handleResponse, which builds the
 * typed reply and gives it to the callback. A reply with status 400 or above first goes through
 * the first-tier error handlers, one after another; a request that got no answer skips them.
 * Settings, handler list and HTTP client belong to the current peer and are looked up at each use,
 * so two peers don't share them.
 */
using System.Net;
using System.Text;
using System.Text.Json;
using System.Text.Json.Nodes;
using Tidehold.Model;

namespace Tidehold.API;

/// <summary>
/// Sends requests to the backend. Each is a routine that gives its callback exactly one reply, whatever happens on the way.
/// </summary>
public static class WebService
{
    /// <summary>Writes what is sent and received to the log, for developers; never a secret.</summary>
    public static bool verbose
    {
        get => State.Verbose;
        set => State.Verbose = value;
    }

    /// <summary>How long a request may take. Set it before the first one.</summary>
    public static TimeSpan timeout
    {
        get => State.Http.Timeout;
        // HttpClient throws InvalidOperationException if this is set after it has sent a request.
        // The limit covers the body too, because Send lets the client read the whole answer before
        // it returns.
        set => State.Http.Timeout = value;
    }

    /// <summary>
    /// This is the live list: adding to it registers a handler, and its order is the order in which
    /// they are asked.
    /// </summary>
    public static List<FirstTierErrorHandler> firstTierErrHandlers => State.ErrorHandlers;

    /// <summary>Lets something else carry the peer's requests: example data, or a test that makes them fail.</summary>
    public static void SendThrough(HttpMessageHandler handler) => State.Http = new HttpClient(handler) { Timeout = timeout };

    static WebServiceState State => Peer.Current.State<WebServiceState>();

    public static IEnumerator<Wait> RequestGet<T>(string url, IReadOnlyDictionary<string, string>? headers, Action<T>? callback, string apiTrackCode)
        where T : BaseWSResponse, new() => Request(HttpMethod.Get, "Get", url, data: null, headers, callback, apiTrackCode);

    public static IEnumerator<Wait> RequestPost<T>(string url, JsonNode data, IReadOnlyDictionary<string, string>? headers, Action<T>? callback, string apiTrackCode)
        where T : BaseWSResponse, new() => Request(HttpMethod.Post, "Post", url, data, headers, callback, apiTrackCode);

    public static IEnumerator<Wait> RequestPut<T>(string url, JsonNode data, IReadOnlyDictionary<string, string>? headers, Action<T>? callback, string apiTrackCode)
        where T : BaseWSResponse, new() => Request(HttpMethod.Put, "Put", url, data, headers, callback, apiTrackCode);

    /// <summary>
    /// As an iterator it does nothing until first advanced; only then is the data serialized and
    /// the request sent, so changes made to the data before that still go out.
    /// </summary>
    static IEnumerator<Wait> Request<T>(
        HttpMethod method, string name, string url, JsonNode? data, IReadOnlyDictionary<string, string>? headers, Action<T>? callback, string apiTrackCode)
        where T : BaseWSResponse, new()
    {
        var tag = $"[WebService::Request{name}#{apiTrackCode}]";
        var body = data?.ToJsonString(WireJson.Options);
        if (body == null)
        {
            Trace($"{tag} sending [{method}] request to {url}");
        }
        else if (!HoldsSecret(data))
        {
            // A body with a secret skips both lines, so such a request leaves no trace of its body
            // here.
            Trace($"{tag} serialized {(method == HttpMethod.Post ? "request" : "body")} data to JSON format: {body}");
            Trace($"{tag} sending [{method}] request to {url} with JSON body: {body}");
        }
        var sending = Send(method, url, body, headers, apiTrackCode);
        yield return Wait.For(sending);
        Trace($"{tag} sending... done");
        // The task is passed on whole, not its result, because handleResponse also has to tell a
        // failed or cancelled one.
        yield return Wait.For(handleResponse(method, url, sending, callback, apiTrackCode));
    }

    static void applyHeaderToRequest(HttpRequestMessage request, IReadOnlyDictionary<string, string> headers, string apiTrackCode)
    {
        foreach (var (name, value) in headers)
        {
            // Add throws for a malformed value and for content headers such as Content-Type, which
            // StringContent sets itself. Send calls this inside its task, so the caller gets a
            // failed reply and no exception.
            request.Headers.Add(name, value);
            var shown = name is WireHeaders.SessionToken or WireHeaders.AdminKey ? "" : $" value: {value}";
            Trace($"[WebService::applyHeaderToRequest#{apiTrackCode}] applied header: {name}{shown}");
        }
    }

    /// <summary>
    /// Looks only at the top level of an object and only for these two names. A request that
    /// carries a secret under another name needs that name added here, or the log will show it.
    /// </summary>
    static bool HoldsSecret(JsonNode? data) => data is JsonObject fields && (fields.ContainsKey("password") || fields.ContainsKey("pass"));

    /// <summary>Every failure, even a malformed URL, surfaces through the task.</summary>
    static async Task<(int Status, string Text)> Send(
        HttpMethod method, string url, string? body, IReadOnlyDictionary<string, string>? headers, string apiTrackCode)
    {
        var http = State.Http;
        using var request = new HttpRequestMessage(method, url);
        if (headers != null) applyHeaderToRequest(request, headers, apiTrackCode);
        if (body != null) request.Content = new StringContent(body, Encoding.UTF8, "application/json");
        // An error status doesn't throw here: a 404 or 500 comes back as an ordinary result with
        // its text. Only a request without a full answer fails the task.
        using var reply = await http.SendAsync(request).ConfigureAwait(false);
        return ((int)reply.StatusCode, await reply.Content.ReadAsStringAsync().ConfigureAwait(false));
    }

    static IEnumerator<Wait> handleResponse<T>(HttpMethod method, string url, Task<(int Status, string Text)> sent, Action<T>? callback, string apiTrackCode)
        where T : BaseWSResponse, new()
    {
        var tag = $"[WebService::handleRequest#{apiTrackCode}]";
        // Expects a task that has ended. A timeout cancels it and leaves Exception null, so the
        // reply is then made from status 0 and no message; a refused connection also gives 0, but
        // with the exception's message.
        if (!sent.IsCompletedSuccessfully)
        {
            var why = sent.Exception?.GetBaseException();
            // Its own text only points at the inner one, which says what is wrong with the certificate.
            if (why is HttpRequestException { HttpRequestError: HttpRequestError.SecureConnectionError, InnerException: { } inner }) why = inner;
            var lost = BaseWSResponse.FromNetworkError<T>((int)((why as HttpRequestException)?.StatusCode ?? 0), why?.Message);
            Trace($"{tag} failed to {method} \"{url}\"\ndue to connection error:\n{lost.errorMsg}\n");
            callback?.Invoke(lost);
            yield break;
        }

        var (status, text) = sent.Result;
        var reply = Parse<T>(url, status, text);
        var raw = reply.IsSecret ? "" : $"raw response:\n{text}\n";
        // Whatever lies below 400 takes this branch, so with redirects switched off a 302 arrives
        // here as well and its handlers are not asked.
        if (status < (int)HttpStatusCode.BadRequest)
        {
            Trace($"{tag} succesfully requested to {method} \"{url}\"\n{raw}");
        }
        else
        {
            Trace($"{tag} failed to {method} \"{url}\"\ndue to error:\n{status}\n{raw}");
            // The callback waits until the handlers are done and runs whether or not one of them
            // handled the error. It gets the same object, so it sees what a handler changed in it.
            yield return Wait.For(processFirstTierHandlers(reply, apiTrackCode));
        }
        callback?.Invoke(reply);
    }

    /// <summary>A reply that can't be read, or lacks what it promises, is a failed one.</summary>
    static T Parse<T>(string url, int status, string text) where T : BaseWSResponse, new()
    {
        // A failed parse may leave this object half filled, which is why the catch starts again
        // with a new one. A 502 with an HTML page, for example, becomes a reply with statusCode
        // 502 and the fixed message. URL and raw text are set afterwards so that both outcomes
        // carry them.
        var reply = new T();
        try
        {
            reply.ParseFromJSONObject(JsonElement.Parse(text));
        }
        catch (Exception e) when (e is JsonException or InvalidOperationException or KeyNotFoundException or FormatException)
        {
            reply = new T { statusCode = status, errorMsg = "The server's answer could not be read." };
        }
        (reply.requestURL, reply.rawResponse) = (url, text);
        return reply;
    }

    static IEnumerator<Wait> processFirstTierHandlers(BaseWSResponse resp, string apiTrackCode)
    {
        var tag = $"[WebService::processFirstTierHandlers#{apiTrackCode}]";
        // Works on a copy, since a handler may add or remove handlers while the loop is waiting
        // for its answer.
        var handlers = firstTierErrHandlers.ToArray();
        foreach (var (i, handler) in handlers.Index())
        {
            // Null means not answered yet. Each pass has its own variable, so a late second answer
            // from one handler can't count for the next.
            var handled = default(bool?);
            // The handler may answer at once or much later, but it must answer: until then the
            // routine waits and the request's callback doesn't run. True ends the round, false
            // passes the error on.
            handler(resp, answer => handled = answer, apiTrackCode);
            yield return Wait.Until(() => handled != null);
            Trace($"{tag} process firstTierHandler ({i + 1}/{handlers.Length})... done with handled: {handled}");
            if (handled == true) yield break;
        }
        Trace($"{tag} error response is not handled by any firstTierHandlers");
    }

    static void Trace(string text)
    {
        if (verbose) Peer.Current.Log.Debug(text);
    }
}
