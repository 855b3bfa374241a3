/*
 * Drives OptionSettingManager through its preferences file: what a start loads and applies, what a
 * save writes, and what happens when the file is damaged or can't be written. Start builds a new
 * client peer over the same path, so a second call in a test stands for a restart. The log texts
 * of these peers gather in one list. xUnit makes a new instance per test, so no test sees
 * another's folder, which Dispose deletes.
 */
using Tidehold.Engine.Sound;
using Tidehold.Engine.Storage;
using Tidehold.Engine.Views;
using Tidehold.Game.Ui.Settings;

namespace Tidehold.Game.Tests.Ui.Settings;

public sealed class OptionSettingTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("settings").FullName;
    readonly List<string> warnings = [];

    string Stored => Path.Combine(folder, "preferences.json");

    public void Dispose() => Directory.Delete(folder, recursive: true);

    [Fact]
    public void The_first_start_applies_and_stores_the_defaults()
    {
        var (options, peer) = Start();
        Assert.True(options.IsFirstStart);
        Assert.True(peer.State<DisplayState>() is { ResolutionFactor: 0.75f, QualityCeiling: 1, TargetFrameRate: 30, ShowsFog: true });
        Assert.Equal(
            """{"overallQuality":1,"hdDisplayQuality":1,"displayQuality":1,"isHighFPS":0,"abilityWheelSensitivity":50,"rotateCameraMode":1,"cameraSpeed":50,"""
            + """ "targetingPriority":0,"isCanAttackWhileMoving":1,"inGameShopBtnLocationMode":0,"isDisplayFps":1,"isQuickByInfo":1,"isTargetInfo":1,""".Trim()
            + """ "cameraDistance":1,"isFog":1,"bgmSound":100,"fxSound":100}""".Trim(),
            File.ReadAllText(Stored));
        // The first start has written the file by now, so this one must find it.
        Assert.False(Start().Options.IsFirstStart);
    }

    [Fact]
    public void A_save_in_a_match_survives_a_restart_and_leaves_the_qualities_as_stored()
    {
        var (options, peer) = Start();
        peer.Run(options.StoreHighQuality);
        // Quality 0 is set after high quality was stored. The restart below expects a ceiling of 2
        // and 60 frames, so the save in the match must leave this 0 out while it writes the sounds
        // and the fog.
        options.SetDisplayQuality(0);
        (options.bgmSound, options.fxSound, options.isFog) = (35, 70, false);
        options.SaveSettingInGame();

        var (_, again) = Start();
        Assert.True(again.State<SoundStage>() is { MusicVolume: 0.35f, EffectsVolume: 0.7f });
        Assert.True(again.State<DisplayState>() is { ResolutionFactor: 0.875f, QualityCeiling: 2, TargetFrameRate: 60, ShowsFog: false });
    }

    [Theory]
    [InlineData("""{"overallQuality":1}""")]
    [InlineData("""{"overallQuality":1,"isHighFPS":2,"isFog":7,"bgmSound":101,"cameraDistance":-1,"displayQuality":4}""")]
    [InlineData("""{"overallQuality":1,"bgmSound":"loud","cameraDistance":1e30}""")]
    [InlineData("""{"overallQuality":1,"bgmS""")]
    public void What_is_missing_out_of_range_or_damaged_takes_its_default(string stored)
    {
        // Written before Start, which loads it. The second case puts each value just outside its
        // range, such as 101 for a sound that ends at 100; the last one breaks off inside a key.
        File.WriteAllText(Stored, stored);
        Assert.True(Start().Options is { isHighFPS: false, isFog: true, bgmSound: 100, cameraDistance: CameraDistanceModeBtn.Normal, displayQuality: DisplayQuality.Medium });
    }

    [Fact]
    public void A_file_that_cannot_be_written_costs_one_warning()
    {
        // A directory in the file's place makes reading and writing fail. The defaults must still
        // hold, with exactly one warning in all.
        Directory.CreateDirectory(Stored);
        Assert.Equal(100, Start().Options.fxSound);
        Assert.Contains("can't be stored", Assert.Single(warnings));
    }

    (OptionSettingManager Options, Peer Peer) Start()
    {
        var peer = new Peer("client", log: new Log("client", (_, text) => warnings.Add(text))) { Preferences = new Preferences(Stored) };
        return (peer.Run(() => OptionSettingManager.instance), peer);
    }
}
