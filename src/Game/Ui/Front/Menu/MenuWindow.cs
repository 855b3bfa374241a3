using Tidehold.Engine.Widgets;
using Tidehold.Game.Backend;

namespace Tidehold.Game.Ui.Front;

/// <summary>A window over the menu's pages. Several may lie over each other; all close when the page changes.</summary>
public abstract class MenuWindow(string layout) : Component
{
    Widget window = new();

    public bool IsOpen => window.IsShown;

    protected static TideholdBackEndManager Backend => TideholdBackEndManager.instance!;
    protected static BtnControllerMainMenu Menu => BtnControllerMainMenu.instance!;

    public static void CloseAll(Scene scene)
    {
        foreach (var root in scene.Roots) root.Get<MenuWindow>()?.Close();
    }

    public void Close()
    {
        if (!IsOpen) return;
        window.IsShown = false;
        OnClosed();
    }

    /// <summary>Shows the window in front of the others, also when it was open.</summary>
    protected void Open()
    {
        window.IsShown = false;
        window.IsShown = true;
    }

    /// <summary>However it was closed.</summary>
    protected virtual void OnClosed() { }

    protected override void OnCreated() => window = Screens.Current!.Prepare(layout, this);
}
