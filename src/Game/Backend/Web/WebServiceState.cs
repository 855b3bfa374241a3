namespace Tidehold.API;

/// <summary>What the peer keeps for all its calls to the backend.</summary>
sealed class WebServiceState
{
    static readonly TimeSpan DefaultTimeout = TimeSpan.FromSeconds(30);

    public bool Verbose { get; set; } = true;
    public List<FirstTierErrorHandler> ErrorHandlers { get; } = [];

    // A redirect would take the session token to another host.
    public HttpClient Http { get; set; } = new(new SocketsHttpHandler { AllowAutoRedirect = false, UseCookies = false }) { Timeout = DefaultTimeout };
}
