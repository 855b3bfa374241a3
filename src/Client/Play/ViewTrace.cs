using System.Text.Json;
using Tidehold.Engine;
using Tidehold.Engine.Widgets;
using Tidehold.Game.Net;

namespace Tidehold.Client.Play;

/// <summary>At the debug level, logs what the window shows whenever that changes. <c>./dev playthrough</c> steers by these lines.</summary>
sealed class ViewTrace : Component, ILateUpdated
{
    public const string Prefix = "view: ";

    /// <summary>A view is logged so much later than it was taken: by then it is drawn, and its screens have faded in.</summary>
    const double Interval = 0.3;

    string logged = "", taken = "";
    double takenAt;

    /// <param name="Screens">The layouts that show, from back to front.</param>
    /// <param name="Buttons">Those that a pointer can press.</param>
    public sealed record View(string[] Screens, Control[] Buttons, Hero? Hero);

    /// <summary>A button with its middle, in design units from the upper left.</summary>
    public sealed record Control(string Caption, string Key, int X, int Y);

    public sealed record Hero(string Name, int X, int Z, bool IsFree, int SkillLevel, bool IsSkillCoolingDown, string[] Items);

    public void LateUpdate()
    {
        if (Peer.Log.Least != LogLevel.Debug || Peer.Clock.Now - takenAt < Interval) return;
        if (taken != logged) Peer.Log.Debug(Prefix + taken);
        (logged, taken, takenAt) = (taken, JsonSerializer.Serialize(Take()), Peer.Clock.Now);
    }

    static View Take()
    {
        var screens = Screens.Current!;
        var shown = screens.Open.Where(static screen => screen.IsActive).ToList();
        var buttons = shown.SelectMany(ShownBelow).OfType<Button>().Select(button => Describe(button, screens)).OfType<Control>();
        return new View([.. shown.Select(static screen => screen.Name)], [.. buttons], OwnHero());
    }

    static Control? Describe(Button button, Screens screens)
    {
        var middle = Vector2.Transform(button.Size / 2, button.ToScreen);
        var hit = screens.At(middle);
        while (hit != null && hit != button) hit = hit.Parent;
        if (hit == null || button.Screen!.IsTooNew) return null;
        var caption = ShownBelow(button).OfType<Text>().FirstOrDefault()?.Value ?? button.Name;
        return new Control(caption, button.Key.ToString(), (int)middle.X, (int)(screens.Size.Y - middle.Y));
    }

    static Hero? OwnHero() => PlayerControllerTidehold.instance?.hero is not { } hero ? null : new Hero(
        hero.entityName, (int)hero.Object.Position.X, (int)hero.Object.Position.Z, !hero.clientIsStop && !hero.IsDead,
        hero.skill1.skillLevel, hero.skill1.cooldownTick > 0, [.. hero.items.Select(static item => item.itemName)]);

    static IEnumerable<Widget> ShownBelow(Widget widget) =>
        widget.Children.Where(static child => child.IsShown).SelectMany(static child => ShownBelow(child).Prepend(child));
}
