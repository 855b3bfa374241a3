/*
 * Builds a content folder in a temporary directory, reads it as the game would and shows its
 * screens on a TestPeer. The constructor writes the files before ContentFolder and ScreenStore are
 * made from them. Open then shows the test's one screen, and Frame moves time on. Dispose must be
 * called, or the directory stays behind.
 */
using Tidehold.Engine.Content;
using Tidehold.Engine.Widgets;

namespace Tidehold.Engine.Tests.Widgets;

/// <summary>Screens without a window, laid out by a test, and a player's hands to use them.</summary>
sealed class TestScreens : Hands, IDisposable
{
    const string Looks = """
        {
          "colors": { "gold": "#D7AC5D" },
          "panels": { "plate": { "corner": 8, "fills": [{ "colors": ["#102030"] }] } },
          "edges": {}, "buttons": { "plain": { "normal": { "panel": "plate" } } },
          "motions": { "rise": { "seconds": 0.2, "leaveSeconds": 0.1, "from": [0, -12], "opacity": 0 } }
        }
        """;

    readonly string root = Directory.CreateTempSubdirectory("screens").FullName;
    readonly TestPeer test = new();

    /// <param name="components">The components' file, as JSON.</param>
    public TestScreens(string screen, string components = "{}")
    {
        Write("screens/looks.json", Looks);
        Write("screens/components/all.json", components);
        Write("screens/test/screen.json", screen);
        Write("pictures/sword.svg", "");
        var content = new ContentFolder(root);
        var store = new ScreenStore(content);
        // Copied once the store is built, so mistakes found by then are in it and later ones are
        // not.
        Mistakes = [.. content.Errors.Select(error => error.ToString())];
        Screens = new Screens(test.Peer, store);
    }

    public string[] Mistakes { get; }
    public override Screens Screens { get; }
    public Peer Peer => test.Peer;

    public Screen Open(string path = "test/screen") => Peer.Run(() => Screens.Show(path));

    /// <summary>Opens the screen for a controller on an object of its own.</summary>
    public T Open<T>() where T : Component, new() => Peer.Run(() =>
    {
        // The controller is added to its object first, since Show takes it as the screen's owner.
        var owner = Peer.Scenes.Active.Create("controller").Add<T>();
        Screens.Show("test/screen", owner);
        return owner;
    });

    public void Frame(double seconds = 0.05) => Peer.Frame(seconds);

    public void ExpectError(string text) => test.ExpectError(text);

    public void Dispose()
    {
        // The peer goes before the folder, so that it no longer runs when its content is deleted.
        test.Dispose();
        Directory.Delete(root, recursive: true);
    }

    /// <summary>
    /// A step of Hands is one frame of 0.05 seconds.
    /// </summary>
    protected override void Step() => Frame();

    void Write(string file, string text)
    {
        var path = Path.Combine(root, file);
        // Makes the nested folders too, and does nothing for those already there.
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        File.WriteAllText(path, text);
    }
}
