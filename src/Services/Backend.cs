/*
 * Build reads and checks the settings, registers the services and hands the built app to SetUp.
 * SetUp orders the middleware, maps the endpoints and creates the services whose failure must stop
 * the start. The caller gets an app that isn't listening yet and has to run it. The services
 * registered here are singletons, so requests share their state and may call them at the same
 * time.
 */
namespace Tidehold.Services;

/// <summary>Puts the backend together. One process is all the hosts that clients and game servers know.</summary>
public static class Backend
{
    const int LargestRequest = 128 * 1024;

    public static WebApplication Build(string[] args, TimeProvider? time = null)
    {
        // The slim builder leaves HTTPS out of Kestrel. UseKestrelHttpsConfiguration below puts it
        // back, so that an HTTPS address or a certificate can come from the configuration.
        var builder = WebApplication.CreateSlimBuilder(new WebApplicationOptions { Args = args, ContentRootPath = AppContext.BaseDirectory });
        var settings = builder.Configuration.Get<Settings>() ?? new Settings();
        // A relative folder counts from the process's current directory, not from the content
        // root, which is the program's own folder.
        settings.Data = Path.GetFullPath(settings.Data);
        settings.Check();
        builder.WebHost.UseKestrelHttpsConfiguration().ConfigureKestrel(server => server.Limits.MaxRequestBodySize = LargestRequest);
        // Services that ask for a TimeProvider get this wrapper, around the caller's clock or,
        // when that is null, the system's.
        AddServices(builder.Services, settings, new SteadyTime(time ?? TimeProvider.System));

        var app = builder.Build();
        try
        {
            SetUp(app, settings);
            return app;
        }
        catch
        {
            // It may hold the data folder already.
            app.DisposeAsync().AsTask().Wait();
            throw;
        }
    }

    static void SetUp(WebApplication app, Settings settings)
    {
        // The order matters: Failures surrounds what comes after it, so exceptions from the
        // limiter and the endpoints pass through it.
        app.UseProxies(settings.Proxies);
        app.UseMiddleware<Failures>();
        app.Use(static (context, next) => context.RequestServices.GetRequiredService<Idleness>().Watch(context, next));
        app.UseRateLimiter();
        // A client that vanishes without closing is noticed after about a minute: 30 s until the
        // ping, 30 s without an answer. Without this its connection could stay listed as
        // listening.
        app.UseWebSockets(new WebSocketOptions { KeepAliveInterval = TimeSpan.FromSeconds(30), KeepAliveTimeout = TimeSpan.FromSeconds(30) });
        MapEndpoints(app);
        // Broken content fails the start, not when the first player comes. So does a folder or a database that can't be used, before the host logs a stack trace.
        app.Services.GetRequiredService<Catalogue>();
        app.Services.GetRequiredService<Database>();
    }

    static void AddServices(IServiceCollection services, Settings settings, TimeProvider time)
    {
        services.ConfigureHttpJsonOptions(json => WireJson.Apply(json.SerializerOptions));
        // Outside development a request that can't be bound would get a bare 400 from the
        // framework. Now it throws, and the exception reaches the middleware.
        services.Configure<RouteHandlerOptions>(routes => routes.ThrowOnBadRequest = true);
        services.Configure<HostOptions>(host => host.ShutdownTimeout = TimeSpan.FromSeconds(5));
        services.AddRateLimiter(limiter => Limits.Set(limiter, settings.Limits));

        services.AddSingleton(time).AddSingleton(settings).AddSingleton<Failures>().AddSingleton<FreeAnswers>().AddSingleton(typeof(ThrottledLog<>));
        services.AddSingleton<DataFolder>().AddSingleton(all => new Database(all.GetRequiredService<DataFolder>().Database));
        services.AddSingleton<Accounts>().AddSingleton<AccountLimit>().AddSingleton<Passwords>().AddSingleton<OneTimeSecrets>()
            .AddSingleton<Sessions>().AddSingleton<Mailer>();
        services.AddSingleton<Profiles>().AddSingleton<Presence>().AddSingleton<AfkRecords>().AddSingleton<Friends>();
        services.AddSingleton<Catalogue>().AddSingleton<ItemBuilds>();
        services.AddSingleton<ChatConnections>().AddSingleton<Conversations>();
        services.AddSingleton<Parties>().AddSingleton<Tickets>().AddSingleton<Whereabouts>().AddSingleton<MatchPasses>().AddSingleton<Matches>();
        services.AddSingleton<GameServers>().AddSingleton<Heartbeats>().AddSingleton<Fleet>();
        services.AddSingleton<PlayerStatistics>().AddSingleton<Leaderboards>();
        // The factory makes the host run the same instance that others get injected; registering
        // the type alone would create a second one with its own state. The same goes for
        // Matchmaker.
        services.AddSingleton<Idleness>().AddHostedService(all => all.GetRequiredService<Idleness>());
        services.AddSingleton<NoShows>().AddSingleton<Matchmaker>().AddHostedService(all => all.GetRequiredService<Matchmaker>());
    }

    static void MapEndpoints(WebApplication app)
    {
        // Only what is mapped under this group gets the envelope. The chat socket and the account
        // pages are mapped on the app itself to stay out of it.
        var replies = app.MapGroup("").AddEndpointFilter(Envelope.Wrap);

        var api = replies.MapGroup("/api/v1");
        api.MapAccounts();
        api.MapProfiles();
        api.MapFriends();
        api.MapCatalogue();
        api.MapChat();
        api.MapMatches();
        api.MapStatistics();
        api.MapDiscovery();

        var matchmaker = replies.MapGroup("/matchmaker/v1").WithMetadata(Limits.WayIn);
        matchmaker.MapTickets();
        matchmaker.MapParties();
        if (app.Services.GetRequiredService<Settings>().StandIns) matchmaker.MapQueues();

        replies.MapGroup("/director/v1").MapDirector();

        app.MapChatConnection();
        app.MapAccountPages();
    }
}
