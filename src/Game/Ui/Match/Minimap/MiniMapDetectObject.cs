using Tidehold.Engine.Widgets;

namespace Tidehold.Game.Ui.Match;

/// <summary>Gives every hero and minion that this client knows its icon on the minimap.</summary>
public sealed class MiniMapDetectObject : Component
{
    readonly HeroPositionInMinimap myHero = null!;
    readonly List<HeroPositionInMinimap> teammateHeroes = null!, opponentHeroes = null!;
    readonly WidgetTemplate minionInMinimapTemplate = null!;

    readonly List<MinionPositionInMinimap> minionInMinimap = [];
    readonly Stack<MinionPositionInMinimap> minionMinimapPool = new();

    public static MiniMapDetectObject? instance => Peer.Current.Find<MiniMapDetectObject>();

    /// <summary>All heroes of the match, in the order in which they were met.</summary>
    public List<HeroBase> allHeroes { get; } = [];

    static Fraction Viewer => TideholdNetworkManager.instance.currentFraction;

    /// <summary>Shares the icons out anew: each hero takes the next free one of its side.</summary>
    public void OnStartDetectHero()
    {
        allHeroes.RemoveAll(static hero => hero.IsRemoved);
        foreach (var icon in teammateHeroes.Concat(opponentHeroes).Append(myHero)) icon.hero = null;
        var (teammates, opponents) = (0, 0);
        foreach (var hero in allHeroes)
        {
            var icon = hero.playerController is { IsMine: true } ? myHero
                : hero.fraction == Viewer ? teammateHeroes.ElementAtOrDefault(teammates++)
                : opponentHeroes.ElementAtOrDefault(opponents++);
            icon?.Bind(hero, Viewer, isMe: icon == myHero);
        }
    }

    /// <summary>A minion or mini-boss has come into the match.</summary>
    public void SubscriptMinion(LivingEntity entity)
    {
        var icon = minionMinimapPool.TryPop(out var free) ? free : minionInMinimapTemplate.Copy<MinionPositionInMinimap>();
        icon.Show(entity, Viewer);
        minionInMinimap.Add(icon);
    }

    /// <summary>It is gone.</summary>
    public void UnsubscriptMinion(LivingEntity entity)
    {
        var at = minionInMinimap.FindIndex(icon => icon.minion == entity);
        if (at >= 0) Free(at);
    }

    protected override void OnCreated()
    {
        Peer.Install(this);
        Binder.Bind(this, MinimapManager.instance!.rect);
        // A player who comes back meets the waves before his map is there.
        foreach (var root in Scene.Roots)
            if (root.Get<LivingEntity>() is (Minion or MiniBoss) and var minion) SubscriptMinion(minion);
        Every(ConstantParameter.TickSeconds, Tick);
    }

    void Tick()
    {
        var square = MinimapManager.instance!.Square;
        myHero.Tick(square);
        foreach (var icon in teammateHeroes) icon.Tick(square);
        foreach (var icon in opponentHeroes) icon.Tick(square);
        for (var i = minionInMinimap.Count - 1; i >= 0; i--)
        {
            if (minionInMinimap[i].minion == null) Free(i);
            else minionInMinimap[i].Tick(square, Viewer);
        }
    }

    void Free(int at)
    {
        minionInMinimap[at].Free();
        minionMinimapPool.Push(minionInMinimap[at]);
        minionInMinimap.RemoveAt(at);
    }
}
