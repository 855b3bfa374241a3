/*
 * Answers two GET requests: a health check that depends on a working database read, and a lookup
 * that gives the same base URL for each known service name.
 */
namespace Tidehold.Services;

/// <summary>Service discovery and the health check. One process serves all services.</summary>
static class DiscoveryEndpoints
{
    public static void MapDiscovery(this IEndpointRouteBuilder api)
    {
        api.MapGet("/health/check", (Database database) =>
        {
            // The result is thrown away; an exception here keeps "good" from being sent.
            database.Read(db => db.ExecuteScalar("SELECT EXISTS (SELECT 1 FROM players WHERE userID = '')"));
            return new { status = "good" };
        });

        api.MapGet("/servicediscovery/discover", (string serviceName, HttpRequest request, Settings settings) =>
        {
            if (serviceName is not (ServiceNames.Api or ServiceNames.Matchmaker or ServiceNames.Chat)) throw Refusal.Missing("There is no such service.");
            // Without a PublicUrl, callers get back the scheme and host they used themselves.
            return new { entry = new { serviceURL = settings.PublicUrl ?? $"{request.Scheme}://{request.Host}" } };
        });
    }
}
