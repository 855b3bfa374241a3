namespace Tidehold.Engine.Widgets;

/// <summary>A view that shows one value of a list. It is reused: <see cref="Show"/> must set everything that can differ.</summary>
public abstract class Row<TValue> : View, IRow
{
    public TValue Value { get; private set; } = default!;

    /// <summary>The row's place in its list, from 0.</summary>
    public int Index { get; private set; }

    Type IRow.ValueType => typeof(TValue);
    object? IRow.Value => Value;

    /// <summary>Shows a value. A row that stands alone in a layout is filled this way too.</summary>
    public void Fill(TValue value, int index = 0)
    {
        (Value, Index) = (value, index);
        IsShown = true;
        Show(value);
    }

    protected abstract void Show(TValue value);
}

/// <summary>What the binder needs of a row to hand its value to a method.</summary>
interface IRow
{
    Type ValueType { get; }
    object? Value { get; }
}
