/*
 * Holds the settings in memory and moves them between the peer's preferences and the parts that
 * use them. Creation loads and applies them, and on a first start also stores the defaults. Fog
 * and the two volumes take effect as they are set, while resolution, quality ceiling and frame
 * rate wait for their setter or an apply method. Preferences hold each value as an integer, and
 * the readers replace what they can't use with a default.
 */
using System.Globalization;
using Tidehold.Engine.Sound;
using Tidehold.Engine.Views;

namespace Tidehold.Game.Ui.Settings;

/// <summary>The player's seventeen settings. Readers see a change at once; it is stored only by a save.</summary>
public sealed class OptionSettingManager
{
    /// <summary>
    /// Differs from the property's name, so nameof can't replace it: a choice stored under this key
    /// would no longer be found, and the default would be read.
    /// </summary>
    const string QuickBuyKey = "isQuickByInfo";
    const int HighFrameRate = 60, LowFrameRate = 30;

    /// <summary>
    /// Taken once at creation, so later loads and saves stay with this peer whichever one is
    /// current then.
    /// </summary>
    readonly Peer peer = Peer.Current;

    public OptionSettingManager()
    {
        // Must be asked before SaveSetting, which writes this very key.
        IsFirstStart = !peer.Preferences.Has(nameof(overallQuality));
        LoadFromSetting();
        if (IsFirstStart) SaveSetting();
    }

    /// <summary>The peer's settings, loaded and applied when first asked for.</summary>
    public static OptionSettingManager instance => Peer.Current.State<OptionSettingManager>();

    /// <summary>Nothing was stored when the game started.</summary>
    public bool IsFirstStart { get; }

    /// <summary>
    /// Runs at the end of each apply, and so after each load too. The constructor's own load comes
    /// before anyone can have subscribed, so readers fetch the first values themselves.
    /// </summary>
    public Callbacks onApplySetting { get; } = new();

    /// <summary>Applied nowhere: its key marks that a whole set is stored.</summary>
    public TideholdOverallQuality overallQuality { get; private set; }
    public HDDisplayQuality hdDisplayQuality { get; private set; }
    public DisplayQuality displayQuality { get; private set; }
    public bool isHighFPS { get; set; }
    public int abilityWheelSensitivity { get; set; }
    public RotateCameraModeBtn rotateCameraMode { get; set; }
    public int cameraSpeed { get; set; }
    public TargetingPriorityModeBtn targetingPriority { get; set; }
    public bool isCanAttackWhileMoving { get; set; }
    public InGameShopBtnLocationModeBtn inGameShopBtnLocationMode { get; set; }
    public bool isDisplayFps { get; set; }
    public bool isQuickBuyInfo { get; set; }
    public bool isTargetInfo { get; set; }
    public CameraDistanceModeBtn cameraDistance { get; set; }
    public bool isFog { get => Display.ShowsFog; set => Display.ShowsFog = value; }
    /// <summary>
    /// Keeps the whole percent for saving and hands on a fraction: 50 gives a volume of 0.5. The
    /// setter doesn't check the range.
    /// </summary>
    public int bgmSound { get; set => Sound.MusicVolume = (field = value) / 100f; }
    public int fxSound { get; set => Sound.EffectsVolume = (field = value) / 100f; }

    DisplayState Display => peer.State<DisplayState>();
    SoundStage Sound => peer.State<SoundStage>();

    public void SetHDDisplay(int value)
    {
        hdDisplayQuality = (HDDisplayQuality)value;
        // Even High stays below full resolution; the factor 1 is reached only by a number outside
        // the enum.
        Display.ResolutionFactor = hdDisplayQuality switch
        {
            HDDisplayQuality.Low => 0.5f,
            HDDisplayQuality.Medium => 0.75f,
            HDDisplayQuality.High => 0.875f,
            _ => 1,
        };
    }

    /// <summary>
    /// The number serves as both enum value and ceiling, so VeryHigh sets a ceiling of 3.
    /// </summary>
    public void SetDisplayQuality(int quality) => (displayQuality, Display.QualityCeiling) = ((DisplayQuality)quality, quality);

    /// <summary>The defaults suit a weak machine; one with a graphics card starts from these.</summary>
    public void StoreHighQuality()
    {
        (hdDisplayQuality, displayQuality, isHighFPS) = (HDDisplayQuality.High, DisplayQuality.High, true);
        // Applying comes first, and the save then writes the whole set, including other changes
        // not yet stored.
        ApplySetting();
        SaveSetting();
    }

    /// <summary>Drops unsaved changes. What is missing or out of range takes its default.</summary>
    public void LoadFromSetting()
    {
        overallQuality = Read(nameof(overallQuality), TideholdOverallQuality.Medium);
        hdDisplayQuality = Read(nameof(hdDisplayQuality), HDDisplayQuality.Medium);
        displayQuality = Read(nameof(displayQuality), DisplayQuality.Medium);
        isHighFPS = Read(nameof(isHighFPS), otherwise: false);
        abilityWheelSensitivity = ReadPercent(nameof(abilityWheelSensitivity), 50);
        rotateCameraMode = Read(nameof(rotateCameraMode), RotateCameraModeBtn.Joystick);
        cameraSpeed = ReadPercent(nameof(cameraSpeed), 50);
        targetingPriority = Read(nameof(targetingPriority), TargetingPriorityModeBtn.LowerHPPercent);
        isCanAttackWhileMoving = Read(nameof(isCanAttackWhileMoving), otherwise: true);
        inGameShopBtnLocationMode = Read(nameof(inGameShopBtnLocationMode), InGameShopBtnLocationModeBtn.LeftSide);
        isDisplayFps = Read(nameof(isDisplayFps), otherwise: true);
        isQuickBuyInfo = Read(QuickBuyKey, otherwise: true);
        isTargetInfo = Read(nameof(isTargetInfo), otherwise: true);
        cameraDistance = Read(nameof(cameraDistance), CameraDistanceModeBtn.Normal);
        isFog = Read(nameof(isFog), otherwise: true);
        bgmSound = ReadPercent(nameof(bgmSound), 100);
        fxSound = ReadPercent(nameof(fxSound), 100);
        // Needed for resolution, quality ceiling and frame rate, whose properties only hold a
        // value; it also tells the subscribers.
        ApplySetting();
    }

    public void SaveSetting()
    {
        Write(nameof(overallQuality), overallQuality);
        Write(nameof(hdDisplayQuality), hdDisplayQuality);
        Write(nameof(displayQuality), displayQuality);
        // Comes last because it ends with the flush, which thus covers the three qualities as
        // well.
        SaveSettingInGame();
    }

    /// <summary>Stores all but the three qualities, which a match doesn't offer.</summary>
    public void SaveSettingInGame()
    {
        Write(nameof(isHighFPS), isHighFPS);
        Write(nameof(abilityWheelSensitivity), abilityWheelSensitivity);
        Write(nameof(rotateCameraMode), rotateCameraMode);
        Write(nameof(cameraSpeed), cameraSpeed);
        Write(nameof(targetingPriority), targetingPriority);
        Write(nameof(isCanAttackWhileMoving), isCanAttackWhileMoving);
        Write(nameof(inGameShopBtnLocationMode), inGameShopBtnLocationMode);
        Write(nameof(isDisplayFps), isDisplayFps);
        Write(QuickBuyKey, isQuickBuyInfo);
        Write(nameof(isTargetInfo), isTargetInfo);
        Write(nameof(cameraDistance), cameraDistance);
        Write(nameof(isFog), isFog);
        Write(nameof(bgmSound), bgmSound);
        Write(nameof(fxSound), fxSound);
        try
        {
            // If this fails with one of the two caught exceptions, the game goes on with the
            // settings in memory and only logs a warning.
            peer.Preferences.Flush();
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            peer.Log.Warning($"the settings can't be stored: {e.Message}");
        }
    }

    public void ApplySetting()
    {
        SetHDDisplay((int)hdDisplayQuality);
        SetDisplayQuality((int)displayQuality);
        ApplySettingInGame();
    }

    public void ApplySettingInGame()
    {
        // A change of isHighFPS has no effect on the frame rate until this runs.
        Display.TargetFrameRate = isHighFPS ? HighFrameRate : LowFrameRate;
        onApplySetting.Invoke();
    }

    /// <summary>
    /// The fallback -1 lies outside the range, so a missing key and a bad value end alike: 0 is
    /// kept, 101 gives the default.
    /// </summary>
    int ReadPercent(string key, int otherwise) => peer.Preferences.GetInt(key, -1) is >= 0 and <= 100 and var stored ? stored : otherwise;

    /// <summary>
    /// Only 0 and 1 count as stored answers; -1 for a missing key falls through to the default.
    /// </summary>
    bool Read(string key, bool otherwise) => peer.Preferences.GetInt(key, -1) switch { 0 => false, 1 => true, _ => otherwise };

    /// <summary>
    /// None of the enums read here defines -1, so a missing key gives the default. A stored 3 is
    /// VeryHigh for DisplayQuality, but undefined for HDDisplayQuality, which then becomes Medium.
    /// </summary>
    T Read<T>(string key, T otherwise) where T : struct, Enum =>
        Enum.ToObject(typeof(T), peer.Preferences.GetInt(key, -1)) is T stored && Enum.IsDefined(stored) ? stored : otherwise;

    /// <summary>
    /// Takes bools, ints and enums alike: true becomes 1 and DisplayQuality.VeryHigh 3, the forms
    /// the readers expect.
    /// </summary>
    void Write(string key, IConvertible value) => peer.Preferences.Set(key, value.ToInt32(CultureInfo.InvariantCulture));
}
