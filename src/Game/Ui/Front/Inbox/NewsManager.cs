/*
 * Shows news cards and runs what a press on one is meant to do. OnCreateNews packs its arguments
 * into a News record and adds a row for it; the row draws itself from the record and, when
 * pressed, takes the action from the same one.
 */
using Tidehold.Engine.Widgets;

namespace Tidehold.Game.Ui.Front;

/// <summary>The cards of news on the main menu.</summary>
public sealed class NewsManager : View
{
    readonly Rows<NewsInNewsWindow, News> newsZone = null!;

    public enum NewsType { Hero, Marketing, UpdatePatch, Special }

    /// <param name="action">What a press on the card does.</param>
    public void OnCreateNews(NewsType newsType, string topic, string detail, Action? action) => newsZone.Add(new News(newsType, topic, detail, action));

    public void OnClearNews() => newsZone.Clear();

    sealed record News(NewsType Type, string Topic, string Detail, Action? Action);

    sealed class NewsInNewsWindow : Row<News>
    {
        readonly Image backgroundType = null!;
        readonly Text topic = null!, detail = null!;

        protected override void Show(News news)
        {
            (topic.Value, detail.Value) = (news.Topic, news.Detail);
            // Special has no arm of its own and falls to the last, as would a type added later.
            backgroundType.Picture = news.Type switch
            {
                NewsType.Hero => "portrait:Derade",
                NewsType.Marketing => "portrait:Axolt",
                NewsType.UpdatePatch => "portrait:Bullock",
                _ => "portrait:Orca",
            };
        }

        /// <summary>
        /// A card made without an action takes the press and does nothing.
        /// </summary>
        void OnClickNews() => Value.Action?.Invoke();
    }
}
