/*
 * Polls the menu's state at each update to show one shared bar, a mark and a count of waiting
 * friend requests, and passes its clicks on to the main menu.
 */
using Tidehold.Engine.Widgets;

namespace Tidehold.Game.Ui.Front;

/// <summary>Friends, inbox and settings, in the upper right corner of the pages that have them.</summary>
public sealed class MenuBar : Component, IUpdated
{
    readonly Widget notiPic = null!;
    readonly Text requestCount = null!;
    Widget bar = new();

    static BtnControllerMainMenu Menu => BtnControllerMainMenu.instance!;

    public void Update()
    {
        // With no page on the trail, the null fails the pattern and the bar hides.
        bar.IsShown = MenuPage.Current is { HasMenuBar: true };
        notiPic.IsShown = Menu.friendRequestToMeListIDs.Count > 0;
        requestCount.Number = Menu.friendRequestToMeListIDs.Count;
    }

    protected override void OnCreated() => bar = Screens.Current!.Show("front/menu-bar", this);

    void OnClickSeeFriend() => Menu.OnClickSeeFriend();

    void OnClickMessage() => Menu.OnClickMessage();

    void OnGoToSetting() => Menu.OnGoToSetting();
}
