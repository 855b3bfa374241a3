/*
 * Opens the samples on a stage with the real content and checks that their screens show and that
 * no wording of the layouts is cut short. The Game fixture loads content, font and layout words
 * once and lends them to the cases, while a case makes its own peer and stage. A case lets its
 * sample show itself, runs some frames, then walks the shown widgets below the open screens.
 */
using System.Text.Json;
using Tidehold.Client.Widgets;
using Tidehold.Engine.Content;
using Tidehold.Engine.Widgets;
using Tidehold.Game;
using Tidehold.Samples;

namespace Tidehold.Client.Tests;

/// <summary>Opens every screen, also those added later: a field without a widget, a sample that throws or words without room fail here.</summary>
public sealed class EveryScreenTests(EveryScreenTests.Game game) : IClassFixture<EveryScreenTests.Game>
{
    /// <summary>
    /// The names feed the theory below, so a new sample becomes a case by being in Sample.All.
    /// </summary>
    public static TheoryData<string> Samples => [.. Sample.All.Select(sample => sample.Name)];

    /// <summary>
    /// Layouts under "gallery/" need no sample. A sample whose name is no layout path is allowed
    /// here, and the theory then only asks that it shows some screen.
    /// </summary>
    [Fact]
    public void Every_layout_has_a_sample_of_its_name() =>
        Assert.Empty(game.Store.Paths.Where(path => !path.StartsWith("gallery/")).Except(Sample.All.Select(sample => sample.Name)));

    [Theory, MemberData(nameof(Samples))]
    public void A_sample_shows_its_screen_by_the_real_class_and_shortens_none_of_its_words(string name)
    {
        using var test = new TestPeer();
        var stage = new SampleStage(test.Peer, game.Data, game.Store);
        stage.Screens.Typeface = game.Type;
        Sample.All.Single(sample => sample.Name == name).Show(stage);
        test.Frames(12);

        var shown = stage.Screens.Open.Where(screen => screen is { IsActive: true, Owner: not null }).ToList();
        if (game.Store.Paths.Contains(name)) Assert.Contains(name, shown.Select(screen => screen.Name));
        else Assert.NotEmpty(shown);
        // Comparing a joined string with "" makes a failure list every cut text with its screen.
        // Text that isn't in the layouts, such as a long name filled in, may be shortened.
        Assert.Equal("", string.Join('\n', from text in shown.SelectMany(ShownBelow).OfType<Text>()
                                           where game.Words.Contains(text.Value) && text.Lines is ShapedText { IsShortened: true }
                                           select $"{text.Screen!.Name}: {text.Value}"));
    }

    /// <summary>
    /// A hidden child is dropped with all below it, even where those are marked as shown
    /// themselves.
    /// </summary>
    static IEnumerable<Widget> ShownBelow(Widget widget) =>
        widget.Children.Where(static child => child.IsShown).SelectMany(static child => ShownBelow(child).Prepend(child));

    /// <summary>The game's own content, read once.</summary>
    public sealed class Game : IDisposable
    {
        public Game()
        {
            var content = ContentFolder.Find();
            (Store, Data) = (new ScreenStore(content), new GameData(content));
            // The folder collects mistakes while it is read, so this has to follow the store and
            // the data.
            content.ThrowIfWrong();
            Type = new TypeSetter(InterFont.Load(content));
            // Without this option the parser throws at a comment in a layout.
            var options = new JsonDocumentOptions { CommentHandling = JsonCommentHandling.Skip };
            Words = [.. Directory.GetFiles(content.PathOf("screens"), "*.json", SearchOption.AllDirectories)
                .SelectMany(file => Strings(JsonDocument.Parse(File.ReadAllText(file), options).RootElement))];
        }

        public ScreenStore Store { get; }
        public GameData Data { get; }

        /// <summary>What the layouts themselves say, other than names and numbers that the game fills in.</summary>
        public HashSet<string> Words { get; }

        internal TypeSetter Type { get; }

        public void Dispose() => Type.Dispose();

        /// <summary>
        /// Takes values and leaves out keys: { "a": "Play", "b": ["Quit", 3] } gives Play and Quit.
        /// </summary>
        static IEnumerable<string> Strings(JsonElement json) => json.ValueKind switch
        {
            JsonValueKind.Object => json.EnumerateObject().SelectMany(static one => Strings(one.Value)),
            JsonValueKind.Array => json.EnumerateArray().SelectMany(Strings),
            JsonValueKind.String => [json.GetString()!],
            _ => [],
        };
    }
}
