/*
 * Holds the option pages behind one row of tabs and moves values between them, the option manager
 * and the stored settings. Opening selects the first tab and loads every page; leaving reloads
 * what is stored, which drops unsaved changes, and stops the account polling.
 */
using Tidehold.Engine.Widgets;
using Tidehold.Game.Ui.Settings;

namespace Tidehold.Game.Ui.Front;

/// <summary>The menu's six pages of settings. Four of them are those of a match.</summary>
public sealed class SettingOutGame : View
{
    readonly ChoiceGroup allSettingBtn = null!;
    readonly Text pageTitle = null!;
    readonly GeneralOptions general = null!;
    readonly ControlOptions control = null!;
    readonly DisplayOptions uiSetting = null!;
    readonly BattlefieldOptions battlefield = null!;
    readonly SoundOptions sfx = null!;
    readonly AccountOptions account = null!;

    public Callbacks Saved { get; } = new();

    static OptionSettingManager Options => OptionSettingManager.instance;

    /// <summary>
    /// Switch receives the pages' roots in this order, so it must match the order of the tab
    /// buttons.
    /// </summary>
    OptionPage[] Pages => [general, control, uiSetting, battlefield, sfx, account];

    public void OnOpenSetting()
    {
        allSettingBtn.Select(0);
        OnRestore();
    }

    public void OnSave()
    {
        Options.ApplySetting();
        Options.SaveSetting();
        // Must come after SaveSetting: the window closes on this call, and closing runs OnExit,
        // which loads the stored settings again.
        Saved.Invoke();
    }

    public void OnRestore()
    {
        Options.LoadFromSetting();
        // The pages read from Options, so they load only after it has been refilled.
        foreach (var page in Pages) page.Load();
    }

    public void OnExit()
    {
        Options.LoadFromSetting();
        account.StopWatching();
    }

    protected override void OnBound()
    {
        allSettingBtn.Switch(Array.ConvertAll(Pages, static page => page.Root));
        allSettingBtn.Chosen.Add(tab =>
        {
            pageTitle.Value = allSettingBtn[tab].Root.Find<Text>("label")!.Value;
            if (account.IsShown) account.Watch();
            else account.StopWatching();
        });
    }
}
