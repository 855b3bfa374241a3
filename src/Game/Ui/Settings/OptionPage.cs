using Tidehold.Engine.Widgets;

namespace Tidehold.Game.Ui.Settings;

/// <summary>A page of settings, in a match or in the menu. Its controls write to <see cref="OptionSettingManager"/> as they change.</summary>
public abstract class OptionPage : View
{
    readonly Callbacks loaders = new();

    protected static OptionSettingManager Options => OptionSettingManager.instance;

    /// <summary>Shows the current settings.</summary>
    public void Load() => loaders.Invoke();

    protected void Bind(Toggle toggle, Func<bool> read, Action<bool> write)
    {
        loaders.Add(() => toggle.IsOn = read());
        toggle.Changed.Add(write);
    }

    protected void Bind(PercentSlider slider, Func<int> read, Action<int> write)
    {
        loaders.Add(() => slider.Percent = read());
        slider.Changed.Add(write);
    }

    protected void Bind(ChoiceGroup group, Func<int> read, Action<int> write)
    {
        loaders.Add(() => group.Select(read()));
        group.Chosen.Add(write);
    }
}
