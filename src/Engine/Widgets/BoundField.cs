/*
 * Finds out which fields of a class the binder can fill, and fills them by reflection. The binder
 * asks Of for each field, uses Name, Item and the flags of the result to look up what belongs
 * there, and stores it with Set for a single thing or SetList for several. The values must fit
 * Item, or the reflection calls throw.
 */
using System.Collections;
using System.Reflection;

namespace Tidehold.Engine.Widgets;

/// <summary>A field that takes a widget, a view, a template or its rows, or several of them.</summary>
sealed class BoundField
{
    readonly FieldInfo field;

    BoundField(FieldInfo field, Type item, bool isList, bool isOptional)
    {
        this.field = field;
        Item = item;
        IsList = isList;
        IsOptional = isOptional;
        // A property's field is called <Name>k__BackingField.
        Name = field.Name.StartsWith('<') ? field.Name[1..field.Name.IndexOf('>')] : field.Name;
    }

    public string Name { get; }
    public Type Item { get; }
    public bool IsList { get; }
    public bool IsOptional { get; }
    public bool TakesTemplates => IsTemplate(Item);

    /// <summary>
    /// Gives null for a field that the binder has to pass over. Only arrays and exactly
    /// List&lt;&gt; are taken apart: Button[] and List&lt;Button&gt; both have the item Button,
    /// while an IList&lt;Button&gt; is passed over.
    /// </summary>
    public static BoundField? Of(FieldInfo field, NullabilityInfoContext nullability)
    {
        var type = field.FieldType;
        var isList = type.IsArray || type.IsGenericType && type.GetGenericTypeDefinition() == typeof(List<>);
        var item = !isList ? type : type.IsArray ? type.GetElementType()! : type.GetGenericArguments()[0];
        if (!typeof(Widget).IsAssignableFrom(item) && !typeof(View).IsAssignableFrom(item) && !IsTemplate(item)) return null;
        return new BoundField(field, item, isList, nullability.Create(field).ReadState == NullabilityState.Nullable);
    }

    /// <summary>
    /// IsSubclassOf is false for the type itself, so a field typed as plain Rows doesn't count.
    /// </summary>
    static bool IsTemplate(Type type) => type == typeof(WidgetTemplate) || type.IsSubclassOf(typeof(Rows));

    public void Set(object target, object value) => field.SetValue(target, value);

    public void SetList(object target, List<object> values)
    {
        if (field.FieldType.IsArray)
        {
            // The copy casts each value to the item type. No values give an empty array, not null.
            var array = Array.CreateInstance(Item, values.Count);
            ((ICollection)values).CopyTo(array, 0);
            field.SetValue(target, array);
            return;
        }
        var list = (IList)Activator.CreateInstance(field.FieldType)!;
        foreach (var value in values) list.Add(value);
        field.SetValue(target, list);
    }
}
