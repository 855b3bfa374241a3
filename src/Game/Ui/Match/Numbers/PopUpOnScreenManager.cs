/*
 * Shows gold, healing and damage as numbers that follow their units for a while. Each Pop method
 * picks style, height, size and life and passes them to Show, which takes a number from the pool
 * or makes one, sets it up and plays the sound. Update moves numbers that have outlived their time
 * back to the pool. A number is thus either in shown or in free, never in both.
 */
using Tidehold.Engine.Sound;

namespace Tidehold.Game.Ui.Match;

/// <summary>Shows the player what his hero deals, takes, heals and earns, as numbers over the units concerned.</summary>
public sealed class PopUpOnScreenManager : Component, IUpdated
{
    const float DamageSeconds = 1.1f, OtherSeconds = 4;

    /// <summary>How long after a blow the music is ducked.</summary>
    const double FightSeconds = 5;

    /// <summary>What the player's own deeds show larger.</summary>
    const float OwnDeed = 1.1f;

    readonly Stack<FloatingNumber> free = new();
    readonly List<FloatingNumber> shown = [];
    /// <summary>
    /// Never reset, so each number gets an order of its own, even when its object is reused.
    /// </summary>
    int count;

    public static PopUpOnScreenManager? instance => Peer.Current.Find<PopUpOnScreenManager>();

    public static Template Template { get; } = new(nameof(PopUpOnScreenManager), made => made.Add<PopUpOnScreenManager>());

    /// <summary>What is to be seen now, the newest last.</summary>
    public IReadOnlyList<FloatingNumber> Shown => shown;

    public void PopGoldOnScreen(float gold, Vector3 worldPos, uint targetNetID) =>
        Show(gold, "g", NumberStyle.Gold, NumberKind.Achieved, worldPos, 1, targetNetID, 1, OtherSeconds);

    public void PopHealingOnScreen(float healingPoint, Vector3 worldPos, bool isReceiving, uint targetNetID) =>
        Show(healingPoint, "", NumberStyle.Healing, KindOf(isReceiving), worldPos, 1.5f, targetNetID, isReceiving ? 1 : OwnDeed, OtherSeconds);

    /// <summary>Shows nothing over a unit that the player doesn't see.</summary>
    public void PopDamageOnScreen(float damage, Vector3 worldPos, DamageType damageType, bool isReceiving, uint targetNetID)
    {
        // Also leaves before the music is ducked, so an unseen blow doesn't give itself away by
        // sound.
        if (Peer.Network.Find<LivingEntity>(targetNetID) is not { isSeen: true } unit) return;
        Peer.State<SoundStage>().FightsUntil = Peer.Clock.Now + FightSeconds;
        var style = NumberStyle.Of(damageType);
        // Stone replaces whatever sound the damage type has, even the silence of damage over time.
        if (unit is Tower) style = style with { Sound = ConstantParameter.SFX_Hit_Stone };
        // Grows with the damage up to 2000, where it is doubled: 500 gives 1.25, or 1.375 for an
        // own deed, and 2000 or more gives 2 or 2.2.
        var size = (isReceiving ? 1 : OwnDeed) * (1 + 0.5f * MathF.Min(damage / 1000, 2));
        Show(damage, "", style, KindOf(isReceiving), worldPos, style.IsSmall ? 0.7f : 1, targetNetID, size, DamageSeconds);
    }

    public void Update()
    {
        // Runs backwards, because RemoveAt moves the later numbers down and a forward loop would
        // skip one.
        for (var i = shown.Count - 1; i >= 0; i--)
        {
            var number = shown[i];
            if (number.Age < number.Life) continue;
            shown.RemoveAt(i);
            number.Object.IsShown = false;
            free.Push(number);
        }
    }

    protected override void OnCreated()
    {
        // Only one manager can hold the claim; one that fails to get it removes its whole object.
        if (!Peer.Claim(this)) Object.Remove();
    }

    static NumberKind KindOf(bool isReceiving) => isReceiving ? NumberKind.Received : NumberKind.Achieved;

    void Show(float value, string sign, in NumberStyle style, NumberKind kind, Vector3 place, float height, uint target, float size, float life)
    {
        if (!free.TryPop(out var number)) number = Make();
        // Initialize leaves the target alone when it doesn't know the id, so it is cleared first.
        // Otherwise a pooled number would go on following its former unit instead of staying at
        // the given place.
        var follower = number.Object.Get<LookTowardCamera>()!;
        (follower.target, follower.offset) = (null, new Vector3(0, height, 0));
        follower.Initialize(target);
        // Placed here as well, since the follower moves it only in its own Update and not at all
        // without a target.
        number.Object.Position = place + follower.offset;
        number.Object.IsShown = true;
        number.Begin(value, sign, style, kind, size, life, count++);
        shown.Add(number);
        if (style.Sound is { } sound) UiSound.Play(sound);
    }

    FloatingNumber Make() => Object.AddChild("Number", made =>
    {
        made.Add<LookTowardCamera>();
        made.Add<FloatingNumber>();
    }).Get<FloatingNumber>()!;
}
