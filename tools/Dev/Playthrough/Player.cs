using static Tidehold.Client.Play.ViewTrace;

namespace Tidehold.Dev.Playthrough;

/// <summary>Eyes and hands on the real window. It waits for what the window reports, and keeps a picture of each step.</summary>
sealed class Player
{
    /// <summary>Only a failure waits this long.</summary>
    static readonly TimeSpan timeout = TimeSpan.FromSeconds(90);

    readonly RunningGame game;
    readonly VirtualScreen screen;
    readonly string pictures;
    int step;

    public Player(RunningGame game, VirtualScreen screen, string pictures)
    {
        (this.game, this.screen, this.pictures) = (game, screen, pictures);
        foreach (var old in Directory.CreateDirectory(pictures).GetFiles("??-*.png")) old.Delete();
    }

    public void Sees(string name, Func<View, bool> condition) => Sees(name, view => condition(view) ? view : null);

    /// <summary>Waits until something is found in the view.</summary>
    public T Sees<T>(string name, Func<View, T?> find) where T : class
    {
        var found = game.WaitFor(find, timeout) ?? throw new TimeoutException($"The playthrough never got to '{name}'.");
        Console.WriteLine($"  {name}");
        Photograph(name);
        return found;
    }

    public void Photograph(string name) => screen.Photograph(Path.Combine(pictures, $"{++step:00}-{name}.png"));

    public void Strike(string key) => screen.Send("key", key);

    public void Click(Control button) => screen.Send("mousemove", $"{button.X}", $"{button.Y}", "click", "1");

    public void Hold(string key, Action meanwhile)
    {
        screen.Send("keydown", key);
        meanwhile();
        screen.Send("keyup", key);
    }
}
