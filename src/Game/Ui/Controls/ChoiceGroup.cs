using Tidehold.Engine.Widgets;

namespace Tidehold.Game.Ui;

/// <summary>Tabs or picture choices, each named "choice", of which one is highlighted.</summary>
public sealed class ChoiceGroup : View
{
    readonly HighlighterBtn[] choice = null!;

    /// <summary>Raised by a click and by <see cref="Select"/>, with the place of the choice.</summary>
    public Callbacks<int> Chosen { get; } = new();

    public int Selected { get; private set; }

    public HighlighterBtn this[int index] => choice[index];

    public void Select(int index)
    {
        Highlight(index);
        Chosen.Invoke(index);
    }

    /// <summary>Shows a choice that was made elsewhere, and tells nobody.</summary>
    public void Highlight(int index)
    {
        Selected = index;
        for (var i = 0; i < choice.Length; i++) choice[i].setHighlightBtn(i == index);
    }

    /// <summary>Shows the page that has the place of the choice, and hides the others.</summary>
    public void Switch(params Widget[] pages) => Chosen.Add(index =>
    {
        for (var i = 0; i < pages.Length; i++) pages[i].IsShown = i == index;
    });

    protected override void OnBound()
    {
        foreach (var (index, option) in choice.Index()) ((Button)option.Root).Clicked.Add(() => Select(index));
    }
}
