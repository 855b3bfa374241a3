namespace Tidehold.Game.Ui.Front;

/// <summary>The frame of the menu's settings. Closing it in any way drops what was not saved.</summary>
public sealed class BtnControllerSetting() : MenuWindow("front/settings")
{
    readonly SettingOutGame settingOverlay = null!;

    public void OnClickSettingOverlay()
    {
        settingOverlay.OnOpenSetting();
        Open();
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        settingOverlay.Saved.Add(Close);
    }

    protected override void OnClosed() => settingOverlay.OnExit();

    // A match may begin while the window is open.
    protected override void OnDestroyed() => Close();
}
