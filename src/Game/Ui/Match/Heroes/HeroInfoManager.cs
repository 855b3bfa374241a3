using Tidehold.Engine.Widgets;

namespace Tidehold.Game.Ui.Match;

/// <summary>The faces of the other heroes above, and the row of the player's own buffs below.</summary>
public sealed class HeroInfoManager : Component
{
    readonly List<HeroMiniPortraitInfoUI> teammateInfoMiniPortrait = null!, opponentInfoMiniPortrait = null!;
    readonly List<BuffMiniPortraitUI> buffPortraitShowUIs = null!;

    readonly List<HeroBase> teammateHeroes = [], opponentHeroes = [], opponentHeroesDead = [];

    /// <summary>All that were told of, in their order; those beyond the row wait for a place.</summary>
    readonly List<BuffEntry> buffPortrait = [];
    int ticksBehind;

    public static HeroInfoManager? instance => Peer.Current.Find<HeroInfoManager>();

    /// <summary>Every hero that this client knows, in the order in which they came.</summary>
    public List<HeroBase> allHeroes { get; } = [];

    public bool HasTeammates => teammateHeroes.Count > 0;

    /// <summary>The buffs of the player's hero.</summary>
    public IReadOnlyList<BuffEntry> Buffs => buffPortrait;

    /// <summary>Sorts the heroes into teammates and opponents anew.</summary>
    /// <param name="isLastTime">All heroes of the match are here.</param>
    public void OnStartCountHero(bool isLastTime)
    {
        teammateHeroes.Clear();
        opponentHeroes.Clear();
        allHeroes.RemoveAll(static hero => hero.IsRemoved);
        var own = TideholdNetworkManager.instance.currentFraction;
        foreach (var hero in allHeroes)
            if (hero.playerController is not { IsMine: true }) (hero.fraction == own ? teammateHeroes : opponentHeroes).Add(hero);
        for (var i = 0; i < teammateInfoMiniPortrait.Count; i++) teammateInfoMiniPortrait[i].hero = teammateHeroes.ElementAtOrDefault(i);
    }

    /// <summary>Runs the portraits on to a moment of the past, at which the next change applies. The next tick brings them up to now.</summary>
    public HeroInfoManager At(int ticksAgo)
    {
        for (; ticksBehind > ticksAgo; ticksBehind--)
            foreach (var entry in buffPortrait) entry.Tick();
        ticksBehind = ticksAgo;
        return this;
    }

    public void AddBuffMiniprotrait(int buffID, bool isStackBuff, bool isCountdownBuff, bool isActiveAfterCooldown, int countdownBeforeActive, int stack, int maxStack, bool isShowStack)
    {
        var entry = new BuffEntry(buffID) { isStackBuff = isStackBuff, isCountdownBuff = isCountdownBuff, isActiveAfterCooldown = isActiveAfterCooldown };
        entry.SetCountdownTimerTick(countdownBeforeActive);
        entry.SetStack(stack, maxStack, isShowStack);
        Show(entry);
    }

    /// <summary>Adds a buff that shows how soon it ends.</summary>
    public void AddBuffCountdownToRemoveMiniprotrait(int buffID, int timerToRemove)
    {
        var entry = new BuffEntry(buffID);
        entry.SetCountdownToRemove(timerToRemove);
        Show(entry);
    }

    public void RemoveBuffMiniprotrait(int buffID)
    {
        var at = buffPortrait.FindIndex(entry => entry.buffID == buffID);
        if (at >= 0) buffPortrait.RemoveAt(at);
    }

    public void SetBuffMiniPortraitIsActive(int buffID, bool isActive, int timer) => Find(buffID)?.SetActive(isActive, timer);
    public void SetCooldownTimerBuffMiniPortrait(int buffID, int timer) => Find(buffID)?.SetCooldownTimerTick(timer);
    public void SetCountdownTimerBuffMiniPortrait(int buffID, int timer) => Find(buffID)?.SetCountdownTimerTick(timer);
    public void SetStackBuffMiniPortrait(int buffID, int stack, int maxStack, bool isShowStack) => Find(buffID)?.SetStack(stack, maxStack, isShowStack);

    protected override void OnCreated()
    {
        Peer.Install(this);
        Screens.Current!.Show("match/heroes", this);
        Every(ConstantParameter.TickSeconds, Tick);
    }

    /// <summary>A buff has one portrait: a new one takes the place of the old.</summary>
    void Show(BuffEntry entry)
    {
        var at = buffPortrait.FindIndex(old => old.buffID == entry.buffID);
        if (at >= 0) buffPortrait[at] = entry;
        else buffPortrait.Add(entry);
    }

    BuffEntry? Find(int buffID) => buffPortrait.Find(entry => entry.buffID == buffID);

    void Tick()
    {
        At(ticksAgo: 0);
        foreach (var entry in buffPortrait) entry.Tick();
        for (var i = 0; i < buffPortraitShowUIs.Count; i++) buffPortraitShowUIs[i].Show(i < buffPortrait.Count ? buffPortrait[i] : null);
        foreach (var hero in allHeroes)
            if (!hero.IsRemoved) BattleStatsAndHeroStatsManager.instance?.AddPlayer(hero);
        foreach (var hero in teammateHeroes) CountDown(hero);
        foreach (var hero in opponentHeroes) CountDown(hero);
        foreach (var portrait in teammateInfoMiniPortrait) portrait.Tick();
        ShowDeadOpponents();
    }

    /// <summary>Runs a replica's times down between the server's messages, whether or not a portrait shows them.</summary>
    static void CountDown(HeroBase hero)
    {
        if (hero.respawnCooldownTick > 0) hero.respawnCooldownTick--;
        if (hero.skillUltimate.cooldownTick > 0) hero.skillUltimate.cooldownTick--;
    }

    /// <summary>In the order in which they fell.</summary>
    void ShowDeadOpponents()
    {
        opponentHeroesDead.RemoveAll(static hero => hero.IsRemoved || hero.respawnCooldownTick < 1);
        foreach (var hero in opponentHeroes)
            if (hero.respawnCooldownTick > 0 && !opponentHeroesDead.Contains(hero)) opponentHeroesDead.Add(hero);
        for (var i = 0; i < opponentInfoMiniPortrait.Count; i++)
        {
            opponentInfoMiniPortrait[i].hero = i < opponentHeroesDead.Count ? opponentHeroesDead[i] : null;
            opponentInfoMiniPortrait[i].Tick();
        }
    }
}
