/*
 * Turns the looks file into tables that are looked up by name. Read loads a Looks, resolves the
 * panel names inside button styles to Panel objects, and hands both to the private constructor.
 * Colours stay behind TryColor and ColorOf, because a colour's text may carry an opacity; the
 * other tables are exposed directly.
 */
using Tidehold.Engine.Content;

namespace Tidehold.Engine.Widgets.Layout;

/// <summary>The looks that screens name, ready for widgets.</summary>
sealed class LookTable
{
    readonly Dictionary<string, Color> colors;

    LookTable(Looks looks, Dictionary<string, ButtonLook> buttons)
    {
        colors = looks.Colors;
        Panels = looks.Panels;
        Edges = looks.Edges;
        Motions = looks.Motions;
        Buttons = buttons;
    }

    public IReadOnlyDictionary<string, Panel> Panels { get; }
    public IReadOnlyDictionary<string, TextEdge> Edges { get; }
    public IReadOnlyDictionary<string, ButtonLook> Buttons { get; }
    public IReadOnlyDictionary<string, Motion> Motions { get; }

    public static LookTable Read(ContentFolder content, string file)
    {
        var looks = content.Read<Looks>(file) ?? new Looks([], [], [], [], []);
        var buttons = new Dictionary<string, ButtonLook>();
        foreach (var (name, style) in looks.Buttons)
        {
            var normal = State(style.Normal, "normal");
            // A state that is left out takes the whole Normal style, but a given one inherits
            // nothing: a Pressed that sets only Sink has no panel.
            buttons[name] = new ButtonLook(normal, State(style.Hovered ?? style.Normal, "hovered"),
                State(style.Pressed ?? style.Normal, "pressed"), State(style.Off ?? style.Normal, "off"));

            StateLook State(StateStyle state, string key)
            {
                Panel? panel = null;
                // An unknown panel is reported and leaves Panel null; the look is still made.
                if (state.Panel != null && !looks.Panels.TryGetValue(state.Panel, out panel))
                    content.Report(file, $"buttons.{name}.{key}.panel", $"there is no panel '{state.Panel}'");
                return new StateLook { Panel = panel, Ink = state.Ink, Light = state.Light, Sink = state.Sink, InkSink = state.InkSink };
            }
        }
        return new LookTable(looks, buttons);
    }

    /// <summary>Reads "#RRGGBB", "gold", or either with its opacity: "gold 40%".</summary>
    public bool TryColor(string text, out Color color)
    {
        var space = text.IndexOf(' ');
        var name = space < 0 ? text : text[..space];
        if (!Color.TryParse(name, out color) && !colors.TryGetValue(name, out color)) return false;
        if (space < 0) return true;
        if (!text.EndsWith('%') || !int.TryParse(text[(space + 1)..^1], out var percent)) return false;
        // Scales the colour's own alpha instead of replacing it: 40% of an alpha of 0.5 gives 0.2.
        color = color.WithAlpha(color.A * percent / 100f);
        return true;
    }

    public Color ColorOf(string text) => TryColor(text, out var color) ? color : Color.White;

    public string ColorNames => string.Join(", ", colors.Keys);
}
