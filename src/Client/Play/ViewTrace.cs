using System.Text.Json;
using Tidehold.Engine;
using Tidehold.Engine.Widgets;
using Tidehold.Game.Net;

namespace Tidehold.Client.Play;

/// <summary>At the debug level, logs what the window shows whenever that changes. <c>./dev playthrough</c> steers by these lines.</summary>
sealed class ViewTrace : Component
{
    public const string Prefix = "view: ";

    const double Interval = 0.2;

    string last = "";

    /// <param name="Screens">The layouts that show, from back to front.</param>
    /// <param name="Buttons">Those that a pointer can reach.</param>
    public sealed record View(string[] Screens, Control[] Buttons, Hero? Hero);

    /// <summary>A button with its middle, in design units from the upper left.</summary>
    public sealed record Control(string Caption, string Key, int X, int Y);

    public sealed record Hero(string Name, int X, int Z, bool IsFree, int SkillLevel, bool IsSkillCoolingDown, string[] Items);

    protected override void OnStart()
    {
        if (Peer.Log.Least == LogLevel.Debug) Every(Interval, Write);
    }

    void Write()
    {
        var screens = Screens.Current!;
        var shown = screens.Open.Where(static screen => screen.IsActive).ToList();
        var buttons = shown.SelectMany(ShownBelow).OfType<Button>().Select(button => Describe(button, screens)).OfType<Control>();
        var line = JsonSerializer.Serialize(new View([.. shown.Select(static screen => screen.Name)], [.. buttons], OwnHero()));
        if (line != last) Peer.Log.Debug(Prefix + line);
        last = line;
    }

    static Control? Describe(Button button, Screens screens)
    {
        var middle = Vector2.Transform(button.Size / 2, button.ToScreen);
        var hit = screens.At(middle);
        while (hit != null && hit != button) hit = hit.Parent;
        if (hit == null) return null;
        var caption = ShownBelow(button).OfType<Text>().FirstOrDefault()?.Value ?? button.Name;
        return new Control(caption, button.Key.ToString(), (int)middle.X, (int)(screens.Size.Y - middle.Y));
    }

    static Hero? OwnHero() => PlayerControllerTidehold.instance?.hero is not { } hero ? null : new Hero(
        hero.entityName, (int)hero.Object.Position.X, (int)hero.Object.Position.Z, !hero.clientIsStop && !hero.IsDead,
        hero.skill1.skillLevel, hero.skill1.cooldownTick > 0, [.. hero.items.Select(static item => item.itemName)]);

    static IEnumerable<Widget> ShownBelow(Widget widget) =>
        widget.Children.Where(static child => child.IsShown).SelectMany(static child => ShownBelow(child).Prepend(child));
}
