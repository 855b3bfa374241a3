/*
 * Serves several parts of the game with a single page, which is refilled from a Shell record each
 * time. Open takes the record and lights the first tab. A click on a tab comes back with its
 * TabState, and both rows are then built again from the shell's names, with the chosen place
 * marked. The rows hold no choice of their own beyond those states.
 */
using Tidehold.Engine.Widgets;

namespace Tidehold.Game.Ui.Front;

/// <summary>A part of the game that has a name and tabs, and no content yet.</summary>
/// <param name="SubTabs">A second row, under the last tab.</param>
public sealed record Shell(string Title, string Glyph, string[] Tabs, string[]? SubTabs = null)
{
    public static Shell Shop { get; } = new("Shop", "glyph-shop", ["Recommended", "Costumes", "Chests", "Event", "Heroes"],
        ["All", "Assassin", "Fighter", "Mage", "Marksman", "Support", "Tank"]);

    public static Shell Inventory { get; } = new("Inventory", "glyph-chest", ["All", "Items", "NFT", "Packs"]);
    public static Shell Quests { get; } = new("Quests", "glyph-scroll", ["All", "Daily", "Weekly", "Event"]);
    public static Shell Guild { get; } = new("Guild", "glyph-guild", ["Timeline", "Chat", "Tasks"]);
    public static Shell Tidepass { get; } = new("Season pass", "glyph-pass", []);
    public static Shell Cinematics { get; } = new("Cinematics", "glyph-film", []);
}

/// <summary>The one page of every <see cref="Shell"/>.</summary>
public sealed class TabShell() : MenuPage("front/shell")
{
    readonly Text title = null!;
    readonly Image emblem = null!;
    readonly Widget tabRow = null!, subTabRow = null!;
    readonly Rows<Tab, TabState> tabs = null!, subTabs = null!;
    Shell shell = Shell.Shop;

    public override bool HasMenuBar => true;

    /// <summary>
    /// The shell is set first, because Highlight reads it. The parameterless Open comes last and
    /// returns at once if the page already shows, so the new content must not depend on it.
    /// </summary>
    public void Open(Shell shown)
    {
        shell = shown;
        (title.Value, emblem.Picture, tabRow.IsShown) = (shell.Title, shell.Glyph, shell.Tabs.Length > 0);
        Highlight(0);
        Open();
    }

    void HighlightBtnTarget(TabState tab) => Highlight(tab.Place);

    /// <summary>
    /// Rebuilds the second row alone, so the tab above keeps its light.
    /// </summary>
    void HighlightHeroSubBtnTarget(TabState tab) => subTabs.Show(States(shell.SubTabs, tab.Place));

    void Highlight(int place)
    {
        tabs.Show(States(shell.Tabs, place));
        subTabs.Show(States(shell.SubTabs, chosen: 0));
        // In the shop, place 4 of five tabs, Heroes, brings up the second row; places 0 to 3 hide
        // it.
        subTabRow.IsShown = shell.SubTabs != null && place == shell.Tabs.Length - 1;
    }

    static IEnumerable<TabState> States(string[]? names, int chosen) => (names ?? []).Select((name, place) => new TabState(name, place, place == chosen));

    sealed record TabState(string Name, int Place, bool IsChosen);

    sealed class Tab : Row<TabState>
    {
        readonly Widget activeBtn = null!, normalBtn = null!;
        readonly List<Text> label = null!;

        protected override void Show(TabState tab)
        {
            foreach (var text in label) text.Value = tab.Name;
            (activeBtn.IsShown, normalBtn.IsShown) = (tab.IsChosen, !tab.IsChosen);
        }
    }
}
