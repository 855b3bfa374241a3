/*
 * Refreshes three status readings on repeating timers: latency and frame rate every second,
 * battery every 30 seconds. OnCreated shows the screen before starting them, as the readers write
 * to its widgets. ReadLatency turns the connection's state into milliseconds or null, and
 * ShowLatency draws either.
 */
using System.Globalization;
using Tidehold.Engine.Views;
using Tidehold.Engine.Widgets;
using Tidehold.Game.Ui.Settings;

namespace Tidehold.Game.Ui.Match;

/// <summary>Latency, battery and frame rate, beside the clock.</summary>
public sealed class SignalAndBatteryManager : Component
{
    const double GoodLatency = 70, FairLatency = 120;
    const float GoodCharge = 0.7f, LowCharge = 0.2f;
    const double SecondsBetweenBatteryReadings = 30;

    /// <summary>A server that has been silent for this long counts as not answering.</summary>
    const double SecondsToNoAnswer = 2;

    static readonly Color Green = new(0.357f, 0.82f, 0.416f), Orange = new(1, 0.68f, 0.25f), Gray = new(0.333f, 0.38f, 0.431f);

    readonly Image[] signalBars = null!;
    readonly Image batteryFilled = null!;
    readonly Text pingText = null!, fpsText = null!;

    DisplayState Display => Peer.State<DisplayState>();

    /// <param name="latency">Milliseconds; null for no answer.</param>
    public void ShowLatency(double? latency)
    {
        // The first matching arm wins and the limits are inclusive: 70 ms lights three bars, 85
        // two and 121 one.
        var (lit, color) = latency switch { null => (0, Gray), <= GoodLatency => (3, Green), <= FairLatency => (2, Orange), _ => (1, SideColor.Foe) };
        for (var i = 0; i < signalBars.Length; i++) signalBars[i].Color = i < lit ? color : Gray;
        pingText.Color = color;
        pingText.Value = latency == null ? "" : string.Create(CultureInfo.InvariantCulture, $"{latency:N0}ms");
    }

    protected override void OnCreated()
    {
        Screens.Current!.Show("match/status", this);
        Every(1, ReadLatency);
        Every(1, ReadFrameRate);
        Every(SecondsBetweenBatteryReadings, ReadBattery);
    }

    /// <summary>
    /// No client, no server or too long a silence all give null. Rounding comes before the limits,
    /// so 70.4 ms still counts as 70.
    /// </summary>
    void ReadLatency() =>
        ShowLatency(Peer.Network.Client?.Server is { Silence: < SecondsToNoAnswer } server ? Math.Round(server.RoundTrip * 1000) : null);

    void ReadFrameRate()
    {
        // The cap also turns the infinity from a zero delta into the target rate.
        var rate = MathF.Min(1 / Peer.Clock.SmoothDelta, Display.TargetFrameRate);
        fpsText.Value = OptionSettingManager.instance.isDisplayFps ? string.Create(CultureInfo.InvariantCulture, $"FPS {rate:N1}") : "";
    }

    void ReadBattery()
    {
        // Without a reading the battery is drawn full and green.
        var charge = batteryFilled.FillAmount = Display.ReadBattery() ?? 1;
        batteryFilled.Color = charge >= GoodCharge ? Green : charge > LowCharge ? Orange : SideColor.Foe;
    }
}
