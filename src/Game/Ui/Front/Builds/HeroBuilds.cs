using Tidehold.Game.Backend;
using Tidehold.Game.Catalogue;

namespace Tidehold.Game.Ui.Front;

/// <summary>The three builds of the hero that the build page and its editor show, and their way to and from the backend.</summary>
public sealed class HeroBuilds
{
    readonly LatestLoad load = new();
    Routine? storing;

    /// <summary>Null until the first <see cref="Fetch"/>.</summary>
    public AllTargetUI? Hero { get; private set; }

    public ItemBuild[] builds { get; private set; } = [];
    public int currentBuildIndex { get; private set; }
    public ItemBuild Current => builds[currentBuildIndex];

    /// <summary>Until then the builds are this machine's copy, and must not be changed.</summary>
    public bool IsFetched { get; private set; }

    /// <summary>Why they could not be fetched.</summary>
    public string? Failure { get; private set; }

    public Callbacks Changed { get; } = new();

    static TideholdBackEndManager Backend => TideholdBackEndManager.instance!;

    public void Fetch(AllTargetUI hero)
    {
        if (hero != Hero) (Hero, currentBuildIndex, builds) = (hero, 0, Backend.GetPlayerItemBuildsInStore(hero.heroSku));
        (IsFetched, Failure) = (false, null);
        Changed.Invoke();
        load.Start(GetBuild(hero.heroSku));
    }

    public void Select(int buildIndex)
    {
        currentBuildIndex = buildIndex;
        Changed.Invoke();
    }

    /// <summary>Stores the builds that were changed. If the backend refuses one, the player is told and the change is undone.</summary>
    public void UpdateBuild(Action? stored = null)
    {
        if (!IsFetched) return;
        Changed.Invoke();
        // On the facade, so that it outlives the page and the scene.
        storing = Backend.Run(UpdateAllBuildRoutine(storing, Hero!, Array.ConvertAll(builds, static build => ItemBuild.Of(build.buildName, build.items)), stored));
    }

    IEnumerator<Wait> GetBuild(string heroSku)
    {
        // Or the reply would be older than what is being stored.
        if (storing != null) yield return Wait.For(storing);
        yield return Wait.For(Backend.GetProfileBuild(heroSku, fetched => (builds, IsFetched) = (fetched, true), reason => Failure = reason));
        Changed.Invoke();
    }

    IEnumerator<Wait> UpdateAllBuildRoutine(Routine? earlier, AllTargetUI hero, ItemBuild[] wanted, Action? stored)
    {
        if (earlier != null) yield return Wait.For(earlier);
        var known = Backend.GetPlayerItemBuildsInStore(hero.heroSku);
        string? refusal = null;
        for (var slot = 0; slot < wanted.Length && refusal == null; slot++)
            if (wanted[slot].buildName != known[slot].buildName || !wanted[slot].items.SequenceEqual(known[slot].items))
                yield return Wait.For(Backend.UpdateProfileBuild(wanted[slot], slot, hero.heroSku, failCallback: reason => refusal = reason));
        if (refusal == null)
        {
            stored?.Invoke();
            yield break;
        }
        ErrorNotification.Tell($"The build was not saved. {refusal}");
        if (hero != Hero) yield break;
        builds = Backend.GetPlayerItemBuildsInStore(hero.heroSku);
        Changed.Invoke();
    }
}
