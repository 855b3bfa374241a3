/*
 * Runs the start-up as a coroutine and shows its progress. StartRoutine waits for LoadEverything,
 * which takes the backend from its first program to the item and hero catalogues, and then either
 * shows an error or saves the stored data and opens the log-in. The steps that can fail report
 * through a callback, and LoadEverything stops at the first failure. The component also installs
 * itself as the loading screen, through which other code can set the progress.
 */
using System.Globalization;
using Tidehold.API;
using Tidehold.Engine.Widgets;
using Tidehold.Game.Backend;
using Tidehold.Game.Backend.Assets;

namespace Tidehold.Game.Ui.Front;

/// <summary>The start-up: reaches the backend, fetches the catalogues, and then offers the log-in.</summary>
public sealed partial class LoadingGame : Component, ILoadingScreen, IUpdated
{
    const float ShortPause = 0.5f, Pause = 1, LastPause = 2;

    readonly Widget loadingHolder = null!, assetBar = null!;
    readonly Text statusText = null!, percentText = null!, percentAssetText = null!;
    readonly Image loadingBar = null!, loadingAssetImg = null!;
    float targetPercent;

    public float AssetPercentage
    {
        // Takes 0 to 100 while the fill runs from 0 to 1, so 50 fills half the bar.
        set => loadingAssetImg.FillAmount = value / 100;
    }

    public string AssetText
    {
        // An empty text hides the whole asset bar; any other shows it.
        set => (percentAssetText.Value, assetBar.IsShown) = (value, value != "");
    }

    static TideholdBackEndManager Backend => TideholdBackEndManager.instance!;

    /// <summary>Runs the start-up from its beginning.</summary>
    public void Begin() => Run(StartRoutine());

    /// <summary>
    /// ShowProgress sets only the target, so the bar glides there over several frames while the
    /// number beside it jumps.
    /// </summary>
    public void Update() => loadingBar.GlideTo(targetPercent);

    public void ShowProgress(float percent, string status)
    {
        loadingHolder.IsShown = true;
        targetPercent = percent;
        percentText.Value = string.Create(CultureInfo.InvariantCulture, $"{percent:0}%");
        statusText.Value = status;
    }

    protected override void OnCreated()
    {
        Peer.Install<ILoadingScreen>(this);
        Screens.Current!.Show("front/start", this);
        AssetPercentage = AssetManager.instance is { isCompletelyInitialized: true } ? 100 : 0;
    }

    IEnumerator<Wait> StartRoutine()
    {
        var failure = default(string);
        // An iterator can't have ref or out parameters, so the reason comes back through a
        // captured local: the first lambda writes it, the second tells LoadEverything whether it
        // is set.
        yield return Wait.For(LoadEverything(reason => failure = reason, () => failure != null));
        if (failure != null)
        {
            // Begin is handed over as the window's callback. It runs everything again from the
            // first step, with a new failure variable that starts as null.
            ErrorNotification.Instance?.DisplayErrorWindow(failure, Begin);
            yield break;
        }
        StoredData.SaveToBinary(Backend.storedData);
        ShowProgress(100, "Completed.");
        yield return Wait.Seconds(LastPause);
        ShowLogin();
    }

    IEnumerator<Wait> LoadEverything(Action<string> fail, Func<bool> hasFailed)
    {
        ShowProgress(0, "Starting...");
        // When nothing could be read, the manager keeps the data it already has.
        Backend.storedData = StoredData.ReadFromBinary() ?? Backend.storedData;
        yield return Wait.For(Backend.StartPrograms(fail));
        // This ends only the inner routine; StartRoutine then resumes and shows the reason.
        if (hasFailed()) yield break;
        yield return Wait.For(Backend.StartServiceDiscovery());
        ShowProgress(10, "Start Routine Loading....");
        yield return Wait.Seconds(ShortPause);

        ShowProgress(20, "Start Server Health Check....");
        // A reply that succeeded but still counts as unhealthy is told by its status, any other by
        // its reason.
        yield return Wait.For(Backend.HealthCheck(successCallback: null, reply => fail(reply.success ? $"The game's backend is {reply.status}." : reply.Reason)));
        if (hasFailed()) yield break;
        yield return Wait.Seconds(ShortPause);

        ShowProgress(30, "Getting all items...");
        yield return Wait.For(Backend.GetAllItem(fail));
        if (hasFailed()) yield break;
        yield return Wait.Seconds(Pause);

        AssetText = "";
        ShowProgress(30, "Getting all Heroes...");
        yield return Wait.For(Backend.GetAllHero(LogHeroes, reply => fail(reply.Reason)));
        if (hasFailed()) yield break;
        // Passes the present text back in, so only the percentage moves, from 30 to 50.
        ShowProgress(50, statusText.Value);
        yield return Wait.Seconds(Pause);
    }

    void LogHeroes(Service.ListHeroesResponse reply)
    {
        foreach (var hero in reply.heroes!) Peer.Log.Debug($"{hero.sku} | {hero.id}");
    }
}
