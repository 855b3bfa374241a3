using System.Globalization;

namespace Tidehold.Game.Ui.Match;

/// <summary>A small sign beside a unit's bar, with a level where it has one.</summary>
public sealed class StatusIcon(string picture)
{
    public string Picture { get; } = picture;
    public bool IsShown { get; internal set; }
    public string levelText { get; private set; } = "";

    public void SetStatusPicWithOtherPic(int level) => levelText = string.Create(CultureInfo.InvariantCulture, $"+{level}");
}
