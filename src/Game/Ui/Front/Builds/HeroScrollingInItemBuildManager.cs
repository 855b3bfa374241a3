using Tidehold.Engine.Widgets;
using Tidehold.Game.Catalogue;

namespace Tidehold.Game.Ui.Front;

/// <summary>The wheel of heroes. It is dragged or turned, and comes to rest with the chosen hero at the marker.</summary>
sealed class HeroScrollingInItemBuildManager : View
{
    /// <summary>From one entry to the next, as in the layout.</summary>
    const float PosSpace = 118;

    const float UnitsPerSecond = 900;

    readonly Rows<HeroInItemBuild, AllTargetUI> heroIconArray = null!;
    readonly Widget scrollRect = null!;
    int selectedIndex;
    bool isSnapped = true;

    /// <summary>The player has brought a hero to the marker.</summary>
    public Callbacks<AllTargetUI> Chosen { get; } = new();

    /// <summary>At 0 the first hero stands at the marker.</summary>
    float Offset
    {
        get => scrollRect.AnchoredPosition.Y;
        set => scrollRect.AnchoredPosition = scrollRect.AnchoredPosition with { Y = value };
    }

    public void Show(IEnumerable<AllTargetUI> heroes, AllTargetUI chosen)
    {
        heroIconArray.Show(heroes);
        foreach (var entry in heroIconArray)
        {
            entry.OnSetActive(entry.Value == chosen);
            if (entry.Value == chosen) selectedIndex = entry.Index;
        }
    }

    public void Update(float seconds)
    {
        if (Root.HoveredBy > 0 && Input.Current.Wheel != 0) Choose(selectedIndex - Math.Sign(Input.Current.Wheel));
        if (isSnapped) Offset += Math.Clamp(selectedIndex * PosSpace - Offset, -UnitsPerSecond * seconds, UnitsPerSecond * seconds);
    }

    protected override void OnBound()
    {
        Root.Events.Drag.Add(OnDrag);
        Root.Events.EndDrag.Add(OnEndDrag);
    }

    void OnDrag(Pointer pointer)
    {
        isSnapped = false;
        Offset += pointer.Delta.Y;
    }

    void OnEndDrag(Pointer pointer)
    {
        isSnapped = true;
        Choose((int)MathF.Ceiling(Offset / PosSpace - 0.5f));
    }

    void Choose(int index) => OnClickHero(heroIconArray[Math.Clamp(index, 0, heroIconArray.Count - 1)].Value);

    void OnClickHero(AllTargetUI hero) => Chosen.Invoke(hero);
}
