using Tidehold.Engine.Widgets;

namespace Tidehold.Game.Ui.Match;

/// <summary>A player of the own side, as the server tells of him at the end.</summary>
/// <param name="DamageTaken">The most that one of the side took, in percent of all; this player did if <paramref name="IsMostDamageTaken"/>.</param>
public sealed record PlayerResult(bool IsMostDamageTaken, string HeroName, string? PlayerName, float DamageTaken, string? UserID);

/// <summary>One player's card on the result screen.</summary>
public sealed class PlayerResultManager : Row<PlayerResult>
{
    readonly Text heroName = null!, playerName = null!, damageTakenPercentage = null!;
    readonly Image heroProfile = null!, glow = null!;
    readonly Widget selfIcon = null!, mostDamageTakenIcon = null!, addFriendBtn = null!, asked = null!;

    public void ShowRelation(bool isSelf, bool canAddFriend, bool wasAsked) => (selfIcon.IsShown, addFriendBtn.IsShown, asked.IsShown) = (isSelf, canAddFriend, wasAsked);

    protected override void Show(PlayerResult result)
    {
        heroName.Value = result.HeroName;
        playerName.Value = Text.Plain(result.PlayerName ?? "");
        mostDamageTakenIcon.IsShown = result.IsMostDamageTaken;
        damageTakenPercentage.Value = $"Took {BattleGraphView.Percent(result.DamageTaken)}% of the hits";
        if (EntityUI.Of(result.HeroName) is not { } hero) return;
        (heroProfile.Picture, glow.Color) = (hero.targetMatchResultProfile, hero.glow);
    }
}
