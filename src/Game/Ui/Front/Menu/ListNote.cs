using Tidehold.Engine.Widgets;

namespace Tidehold.Game.Ui.Front;

/// <summary>The line that stands in place of a list while it loads, when it is empty and when it has failed.</summary>
public sealed class ListNote : View
{
    public const string NoMessages = "No messages. Calm water.";

    readonly Text line = null!;

    public void ShowLoading() => Show("Loading...");

    public void ShowFailure(string reason) => Show($"This could not be loaded. {reason}");

    /// <param name="text">Null hides the note.</param>
    public void Show(string? text) => (line.Value, IsShown) = (Text.Plain(text ?? ""), text != null);
}
