using Tidehold.Engine.Widgets;

namespace Tidehold.Game.Ui.Match;

/// <summary>Short messages: why something isn't possible now, and the three signals to one's own side.</summary>
public sealed partial class BtnControllerInGame
{
    const float TextAlertSeconds = 1, SignalSeconds = 3;
    const double SecondsBetweenHeartbeats = 1.2;
    const float LookStickWidth = 118;

    /// <summary>Each with a picture and a sound of its name.</summary>
    static readonly string[] Signals = ["attack", "rally", "retreat"];

    /// <summary>So many fit over the buttons of the fight.</summary>
    const int MostCards = 3;

    readonly WidgetTemplate alertTextTemplate = null!, newsTextTemplate = null!, alertTemplate = null!;
    readonly Widget cardZone = null!, alertCooldown = null!, alertLowHp = null!, signalKeys = null!;
    readonly Image[] alertCooldownWedge = null!;

    /// <summary>The lines that show, by their words.</summary>
    readonly Dictionary<string, Widget> textAlerts = [];

    readonly List<Widget> cards = [];

    Engine.Timer? heartbeat;
    int alertCooldownTick;

    public static IEnumerable<string> SignalSounds => Signals.Select(SoundOf);

    /// <summary>False while the side still looks at the last signal.</summary>
    public bool canCallAlert { get; private set; } = true;

    /// <summary>
    /// Shows a line for a second. News that come again while they show change nothing: a slow that renews itself would pile
    /// them over the fight. A refusal begins anew, as every press gets its answer.
    /// </summary>
    public void OnSetTextAlert(string text)
    {
        var isRefusal = Refusals.Has(text);
        if (textAlerts.GetValueOrDefault(text) is { IsRemoved: false } shown)
        {
            if (!isRefusal) return;
            shown.Remove();
        }
        var alert = textAlerts[text] = (isRefusal ? alertTextTemplate : newsTextTemplate).Copy();
        if (alert.Find<Text>("alertText") is { } line) line.Value = text;
        alert.RemoveAfter(TextAlertSeconds);
        if (isRefusal) UiSound.Play(ConstantParameter.SFX_Refused);
    }

    /// <summary>Shows who gave which signal, and locks the signals for a moment.</summary>
    public void PopUpAlert(string heroName, int alertType)
    {
        var alert = alertTemplate.Copy<AlertDetail>();
        if (alertType >= 0 && alertType < Signals.Length)
        {
            var signal = Signals[alertType];
            alert.Show(signal.ToUpperInvariant(), $"glyph-signal-{signal}", EntityUI.Of(heroName)?.targetSmallestProfile);
            UiSound.Play(SoundOf(signal));
        }
        alert.Root.RemoveAfter(SignalSeconds);
        cards.RemoveAll(static card => card.IsRemoved);
        cards.Add(alert.Root);
        if (cards.Count > MostCards) cards[0].Remove();
        alertCooldownTick = ConstantParameter.SignalLockTicks;
    }

    public void AttackCommandBtn() => Call(attackCommandAction);
    public void RallyCommandBtn() => Call(rallyCommandAction);
    public void RetreatCommandBtn() => Call(retreatCommandAction);

    /// <summary>Lets the keys 1 to 3 give a signal, until one is given.</summary>
    public void ToggleSignalKeys() => signalKeys.IsShown = !signalKeys.IsShown;

    /// <summary>Reddens the edge of the screen while the hero is close to death.</summary>
    public void SetAlertLowHp(bool isShowing)
    {
        alertLowHp.IsShown = isShowing;
        if (isShowing) heartbeat ??= Every(SecondsBetweenHeartbeats, BeatHeart);
    }

    static string SoundOf(string signal) => $"SFX/In Game/Alerts/{signal}";

    void BeatHeart()
    {
        if (alertLowHp.IsShown) UiSound.Play(ConstantParameter.SFX_Low_Health);
    }

    void Call(Callbacks command)
    {
        signalKeys.IsShown = false;
        if (canCallAlert) command.Invoke();
    }

    /// <summary>A vote stands where the signals do, and for long: they show below it, beside the stick for looking around.</summary>
    void PlaceCards() => cardZone.AnchoredPosition = SurrenderManager.instance is { IsOpen: true } vote ? new Vector2(-LookStickWidth, -vote.Height) : Vector2.Zero;

    void TickAlertLock()
    {
        canCallAlert = alertCooldownTick < 1;
        alertCooldown.IsShown = !canCallAlert;
        if (canCallAlert) return;
        foreach (var wedge in alertCooldownWedge) wedge.FillAmount = (float)alertCooldownTick / ConstantParameter.SignalLockTicks;
        alertCooldownTick--;
    }
}
