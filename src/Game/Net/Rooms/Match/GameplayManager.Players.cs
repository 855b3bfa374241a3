namespace Tidehold.Game.Net;

/// <summary>Who plays in the match, and with which hero.</summary>
public sealed partial class GameplayManager
{
    const float StartGold = 300;
    const float SecondsBetweenHeroes = 0.1f;

    /// <summary>Server: the controllers of all heroes in the order in which they were spawned.</summary>
    public List<PlayerControllerTidehold> allPlayers { get; } = [];

    public List<HeroBase> blueHeroes { get; } = [];
    public List<HeroBase> redHeroes { get; } = [];

    public List<HeroBase> HeroesOf(Fraction side) => side == Fraction.Red ? redHeroes : blueHeroes;

    IEnumerator<Wait> SpawnHeroes()
    {
        for (var i = 0; i < allPlayerBasicInfo.Count; i++)
        {
            SpawnHeroAccordingToInfo(allPlayerBasicInfo[i], i);
            RpcSetLoadingProgress(i * 4 + 20);
            yield return Wait.Seconds(SecondsBetweenHeroes);
        }
    }

    /// <summary>Brings a player's hero to its place at the fountain. Who is away finds it there when he comes back.</summary>
    void SpawnHeroAccordingToInfo(BasicPlayerInfo info, int basicInfoIndex)
    {
        var side = (Fraction)info.fraction;
        var places = battlefield.Of(side).HeroSpawns;
        var place = places[HeroesOf(side).Count % places.Length];
        Peer.Log.Debug($"{HeroesOf(side).Count + 1}. {info.username} : {info.currentHero} == {basicInfoIndex + 1}");
        var owner = Room!.Present.FirstOrDefault(player => player.userID == info.userID)?.Owner;
        var made = Scene.Create(Peer.Network.Templates.Find(info.currentHero!)!, place.Position, place.Rotation, made =>
        {
            var hero = made.Get<HeroBase>()!;
            (hero.gameRoomID, hero.fraction, hero.Gold, hero.isFrosting) = (gameroomID, side, StartGold, true);
            made.Get<PlayerControllerTidehold>()!.ownerUserID = info.userID;
        });
        Peer.Network.Server!.Spawn(made, owner);

        var hero = made.Get<HeroBase>()!;
        var controller = made.Get<PlayerControllerTidehold>()!;
        hero.SetSpellSelected(info.spellName);
        hero.SetBuild(info.selectedBuild);
        controller.RpcSetFraction((int)side);
        controller.RpcWarpToDestination(made.Position);
        allPlayers.Add(controller);
        HeroesOf(side).Add(hero);
        gameInfo!.score![basicInfoIndex] = new HeroScore { heroId = hero.netController!.NetId };
        hero.onKilledCallback.Add(_ => OnHeroKilled(hero, basicInfoIndex));
        TargetSetCurrentNetID(owner, controller.NetId);
    }

    /// <summary>Fills a player's interface with the match's first figures.</summary>
    void ShowStart(PlayerControllerTidehold player)
    {
        player.TargetSendStartCountHeroInMiniMap(null, isLastTime: true);
        if (player.hero is not { } hero) return;
        player.RpcReceiveGameTick(GetGameTick(hero));
        foreach (var skill in (BaseSkill[])[hero.skill1, hero.skill2, hero.skillUltimate])
            player.RpcSetSkillCooldown(skill.skillType, skill.skillLevel, skill.cooldownTick);
    }

    /// <summary>Gives a reconnected player his hero, before he sees it. While the match is being built he may have none yet.</summary>
    public void AssignAuthorityBackToPlayerReconnect(PlayerTidehold player) => ControllerOf(player)?.Identity.Owner = player.Owner;

    /// <summary>A player's scene stands and he sees the match: now he can be told what he missed.</summary>
    public void CatchUp(PlayerTidehold player)
    {
        if (ControllerOf(player) is not { } controller) return;
        TargetSetCurrentNetID(player.Owner, controller.NetId);
        controller.TargetSendToStartRequestReconnect(null);
        controller.TargetSendStartInReconnect(null);
        if (gameTick >= GoldNotice) TargetRpcAssignGoldUpPerSec(player.Owner);
    }

    /// <summary>For the log: who of the match is there.</summary>
    public string LogOnlinePlayer()
    {
        var present = Room!.Present.Select(player => player.userID).ToHashSet();
        var away = allPlayerBasicInfo.FindAll(info => !present.Contains(info.userID));
        return $"Online Player is {allPlayerBasicInfo.Count - away.Count}, with list on inactive players : {away.Count} {string.Join(" | ", away.Select(info => info.username))}";
    }

    Gameroom? Room => Manager.gamerooms.GetValueOrDefault(gameroomID);

    PlayerControllerTidehold? ControllerOf(PlayerTidehold player) => allPlayers.Find(controller => controller.ownerUserID == player.userID);
}
