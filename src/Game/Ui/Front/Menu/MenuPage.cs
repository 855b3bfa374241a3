using Tidehold.Engine.Widgets;
using Tidehold.Game.Backend;

namespace Tidehold.Game.Ui.Front;

/// <summary>
/// A full page of the menu's scene. One shows at a time, and Back leads to the one before it. A hidden page goes on
/// running, so that party and invitations live on behind the others.
/// </summary>
public abstract class MenuPage(string layout) : Component
{
    Widget page = new();

    /// <summary>The page that shows.</summary>
    public static MenuPage? Current => Trail.LastOrDefault();

    public bool IsOpen => Current == this;

    /// <summary>Friends, inbox and settings can be reached from the page's upper right corner.</summary>
    public virtual bool HasMenuBar => false;

    protected static TideholdBackEndManager Backend => TideholdBackEndManager.instance!;

    static List<MenuPage> Trail => Peer.Current.State<Pages>().Trail;

    /// <summary>Shows the page. If Back would have led to it, the pages after it are forgotten.</summary>
    public void Open()
    {
        if (IsOpen) return;
        MenuWindow.CloseAll(Scene);
        Current?.Hide();
        var place = Trail.IndexOf(this);
        if (place >= 0) Trail.RemoveRange(place, Trail.Count - place);
        Trail.Add(this);
        page.IsShown = true;
        OnOpened();
    }

    public void OnGoToBackScene()
    {
        UiSound.Play(ConstantParameter.SFX_Back);
        Close();
    }

    /// <summary>Takes the page off the way back, whether it shows or not.</summary>
    public void Close()
    {
        if (IsOpen && Trail.Count > 1) Trail[^2].Open();
        else if (!IsOpen) Trail.Remove(this);
    }

    /// <summary>Each time that the page comes to show, also by Back.</summary>
    protected virtual void OnOpened() { }

    /// <summary>Each time that another page takes its place.</summary>
    protected virtual void OnHidden() { }

    protected override void OnCreated()
    {
        Trail.RemoveAll(static old => old.IsRemoved);
        page = Screens.Current!.Prepare(layout, this);
    }

    void Hide()
    {
        page.IsShown = false;
        OnHidden();
    }

    sealed class Pages
    {
        public List<MenuPage> Trail { get; } = [];
    }
}
