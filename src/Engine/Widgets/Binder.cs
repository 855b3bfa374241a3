using System.Reflection;
using Tidehold.Engine.Widgets.Layout;

namespace Tidehold.Engine.Widgets;

/// <summary>
/// Gives a class's fields the widgets of the same names. A list takes all widgets of its name in their order;
/// a field that may be null may miss its widget; a field that already holds something is left alone.
/// Methods that the layout names are called for what happens to its widgets; from a <see cref="Row{TValue}"/>, with its value.
/// </summary>
public static class Binder
{
    const BindingFlags Own = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    /// <summary>Binds everything, or throws with all names that lead nowhere.</summary>
    public static void Bind(object target, Widget root) => BindOrThrow([target], root);

    static void BindOrThrow(object[] targets, Widget root)
    {
        var mistakes = new List<string>();
        Bind(targets, root, mistakes);
        if (mistakes.Count > 0)
            throw new InvalidDataException($"{targets[0].GetType().Name} and the screen '{root.Screen?.Name}' don't fit together:\n{string.Join('\n', mistakes)}");
    }

    /// <param name="targets">The class to bind, then those around it, whose methods the layout may name too.</param>
    static void Bind(object[] targets, Widget root, List<string> mistakes)
    {
        var fields = Fields(targets[0]);
        var scope = new Scope([.. fields.Where(field => typeof(View).IsAssignableFrom(field.Item)).Select(field => field.Name)]);
        scope.Add(root);
        foreach (var field in fields) Bind(field, targets, scope, mistakes);
        foreach (var widget in scope.Widgets)
            foreach (var wire in widget.Wires) Connect(wire, widget, targets, mistakes);
    }

    static void Bind(BoundField field, object[] targets, Scope scope, List<string> mistakes)
    {
        var found = new List<object>();
        if (field.TakesTemplates)
            found.AddRange(scope.Templates.Where(template => template.Name == field.Name).Select(template => BindTemplate(field.Item, template, targets)));
        else
            foreach (var widget in scope.Named(field.Name))
            {
                if (typeof(View).IsAssignableFrom(field.Item)) found.Add(BindView(field.Item, widget, targets, mistakes));
                else if (field.Item.IsInstanceOfType(widget)) found.Add(widget);
                else mistakes.Add($"{field.Name} is a {field.Item.Name} in the class and a {widget.GetType().Name} in the layout");
            }
        if (field.IsList) field.SetList(targets[0], found);
        else if (found.Count > 0) field.Set(targets[0], found[0]);
        if (found.Count == 0 && !field.IsOptional && !scope.Has(field.Name)) mistakes.Add($"{field.Name} ({field.Item.Name}) is missing in the layout");
        if (found.Count > 1 && !field.IsList) mistakes.Add($"{field.Name} stands {found.Count} times in the layout");
    }

    static View BindView(Type type, Widget widget, object[] targets, List<string> mistakes)
    {
        var view = (View)Activator.CreateInstance(type, nonPublic: true)!;
        view.Root = widget;
        Bind([view, .. targets], widget, mistakes);
        view.OnBound();
        return view;
    }

    static object BindTemplate(Type type, WidgetTemplate template, object[] targets)
    {
        template.Owners = targets;
        if (type == typeof(WidgetTemplate)) return template;
        var rows = (Rows)Activator.CreateInstance(type)!;
        rows.Template = template;
        return rows;
    }

    /// <summary>Binds a view that was made for a template's copy.</summary>
    /// <param name="owners">The classes around the template, from the inside out.</param>
    internal static void BindCopy(View view, Widget widget, object[] owners)
    {
        view.Root = widget;
        BindOrThrow([view, .. owners], widget);
        view.OnBound();
    }

    static void Connect(Wire wire, Widget widget, object[] targets, List<string> mistakes)
    {
        if (ActionFor(wire.Method, targets) is not { } action) mistakes.Add($"{wire.Method}() is named by {widget} and missing in the class");
        else if (wire.Kind == WireKind.Click && widget is Button button) button.Clicked.Add(action);
        else EventOf(widget.Events, wire.Kind).Add(_ => action());
    }

    /// <summary>The innermost method of a name. Around a row it may take the value that the row shows at that moment.</summary>
    static Action? ActionFor(string name, object[] targets)
    {
        var row = targets.OfType<IRow>().FirstOrDefault();
        foreach (var target in targets)
            for (var type = target.GetType(); type != null; type = type.BaseType)
            {
                if (row != null && type.GetMethod(name, Own, [row.ValueType]) is { } withValue)
                    return () => withValue.Invoke(target, BindingFlags.DoNotWrapExceptions, binder: null, [row.Value], culture: null);
                if (type.GetMethod(name, Own, []) is { } plain) return plain.CreateDelegate<Action>(target);
            }
        return null;
    }

    static Callbacks<Pointer> EventOf(PointerEvents events, WireKind kind) => kind switch
    {
        WireKind.Down => events.Down,
        WireKind.Up => events.Up,
        WireKind.Enter => events.Enter,
        WireKind.Exit => events.Exit,
        _ => events.Click,
    };

    static List<BoundField> Fields(object target)
    {
        var nullability = new NullabilityInfoContext();
        var fields = new List<BoundField>();
        for (var type = target.GetType(); type != null && type.Assembly != typeof(Binder).Assembly; type = type.BaseType)
            foreach (var field in type.GetFields(Own))
                if (BoundField.Of(field, nullability) is { } bound && field.GetValue(target) == null) fields.Add(bound);
        return fields;
    }

    /// <summary>The widgets that a class may bind: all below its root, without those that belong to its views.</summary>
    sealed class Scope(HashSet<string> views)
    {
        readonly Dictionary<string, List<Widget>> named = [];

        public List<Widget> Widgets { get; } = [];
        public List<WidgetTemplate> Templates { get; } = [];

        public IEnumerable<Widget> Named(string name) => named.GetValueOrDefault(name) ?? [];

        public bool Has(string name) => named.ContainsKey(name);

        public void Add(Widget widget)
        {
            Widgets.Add(widget);
            Templates.AddRange(widget.Templates);
            foreach (var child in widget.Children)
            {
                if (child.Name.Length > 0)
                {
                    if (!named.TryGetValue(child.Name, out var same)) named[child.Name] = same = [];
                    same.Add(child);
                }
                if (!views.Contains(child.Name)) Add(child);
            }
        }
    }
}
