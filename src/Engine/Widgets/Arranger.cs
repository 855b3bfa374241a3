/*
 * Computes the bounds and the screen transform of the widgets below a screen, from the top down.
 * Place sets one widget and then descends into its children, which are arranged by their group or
 * by their anchors. Groups first measure: Natural and Content climb through the nested widgets for
 * the sizes that follow from what they hold, and the results are cached on the widgets for the
 * current pass. Bounds are relative to the parent, with y rising from its lower edge, while rows,
 * columns and grids count from the top and convert when placing.
 */
namespace Tidehold.Engine.Widgets;

/// <summary>The layout pass: places every widget by its anchors or within its group.</summary>
sealed class Arranger
{
    /// <summary>
    /// Stamps the sizes cached on widgets. Raising it makes earlier measurements stale without
    /// visiting the widgets.
    /// </summary>
    int pass;

    public void Arrange(Screen screen, Vector2 size)
    {
        pass++;
        screen.bounds = new Rect(0, 0, size.X, size.Y);
        screen.toScreen = Matrix3x2.Identity;
        ArrangeChildren(screen);
    }

    void ArrangeChildren(Widget widget)
    {
        if (widget.Group is { Kind: GroupKind.Row } row) ArrangeRow(widget, row);
        else if (widget.Group is { Kind: GroupKind.Column } column) ArrangeColumn(widget, column);
        else if (widget.Group is { } grid) ArrangeGrid(widget, grid);
        // Without a group all children go by their anchors; within one only the free ones do, as
        // the group has placed the others.
        foreach (var child in widget.Children)
            if (widget.Group == null || child.IsFree) Place(child, Anchored(child, widget.bounds.Size));
    }

    void Place(Widget widget, Rect bounds)
    {
        // The order matters: Transform reads the new bounds, and the children multiply their own
        // matrices by this widget's finished one. Where IsInSight is false, the descent stops and
        // the widgets below keep their former layout.
        widget.bounds = bounds;
        widget.toScreen = Transform(widget) * widget.Parent!.toScreen;
        if (widget.IsInSight) ArrangeChildren(widget);
    }

    static Matrix3x2 Transform(Widget widget)
    {
        var place = Matrix3x2.CreateTranslation(widget.bounds.Corner);
        if (widget.Scale == Vector2.One && widget.Rotation == 0) return place;
        var origin = widget.Origin * widget.bounds.Size;
        // The leftmost matrix applies first: the origin moves to zero, the widget is scaled and
        // turned around it, and then it moves back and to its place in the parent. Origin is a
        // fraction of the size.
        return Matrix3x2.CreateTranslation(-origin)
            * Matrix3x2.CreateScale(widget.Scale)
            * Matrix3x2.CreateRotation(float.DegreesToRadians(widget.Rotation))
            * Matrix3x2.CreateTranslation(origin)
            * place;
    }

    Rect Anchored(Widget widget, Vector2 room)
    {
        // Anchors are fractions of the parent's size, and SizeOffset is added to the span between
        // them. In a room 200 wide, anchors 0 and 1 with an offset of -20 give a width of 180;
        // with a pivot of 0.5 and no anchored position, the corner lies at 100 - 90 = 10.
        var size = (widget.AnchorMax - widget.AnchorMin) * room + widget.SizeOffset;
        if (widget.FitsWidth || widget.FitsHeight)
        {
            // The height may depend on the width, as with wrapped text, so the content is measured
            // at the width that the widget will have or may take up.
            var content = Content(widget, widget.FitsWidth ? room.X : size.X);
            size = new Vector2(widget.FitsWidth ? content.X : size.X, widget.FitsHeight ? content.Y : size.Y);
        }
        var anchor = (widget.AnchorMin + (widget.AnchorMax - widget.AnchorMin) * widget.Pivot) * room;
        var corner = anchor + widget.AnchoredPosition - widget.Pivot * size;
        return new Rect(corner.X, corner.Y, size.X, size.Y);
    }

    void ArrangeRow(Widget widget, Group row)
    {
        var size = widget.bounds.Size;
        var room = size - new Vector2(row.Padding.Horizontal, row.Padding.Vertical);
        // The first round finds what the fixed children and gaps leave over, the second places. In
        // a room of 300 with a gap of 10, one child of 100 and two with Grow 1 and 2, 180 is left,
        // shared as 60 and 120.
        var (free, grow, count) = (room.X, 0f, 0);
        foreach (var child in widget.Children)
        {
            if (!Flows(child)) continue;
            count++;
            if (child.Grow > 0) grow += child.Grow;
            else free -= Natural(child, room.X).X;
        }
        free -= row.Gap * MathF.Max(count - 1, 0);
        var (x, gap) = Along(row, free, grow, count);
        x += row.Padding.Left;
        foreach (var child in widget.Children)
        {
            if (!Flows(child)) continue;
            // When the fixed children already overflow the row, growing ones shrink to zero
            // instead of getting a negative width.
            var width = child.Grow > 0 ? MathF.Max(0, free * child.Grow / grow) : Natural(child, room.X).X;
            // Fill stretches only a child that fits its height to its content; one with a set
            // height keeps it.
            var height = row.Align == Align.Fill && child.FitsHeight ? room.Y : Natural(child, width).Y;
            // Turns a distance from the top into a lower edge: in a row 100 high with a top
            // padding of 10, a child 20 high aligned to the top lies at 70.
            Place(child, new Rect(x, size.Y - row.Padding.Top - Across(row.Align, room.Y, height) - height, width, height));
            x += width + gap;
        }
    }

    void ArrangeColumn(Widget widget, Group column)
    {
        var size = widget.bounds.Size;
        var room = size - new Vector2(column.Padding.Horizontal, column.Padding.Vertical);
        var (free, grow, count) = (room.Y, 0f, 0);
        foreach (var child in widget.Children)
        {
            if (!Flows(child)) continue;
            count++;
            if (child.Grow > 0) grow += child.Grow;
            else free -= Natural(child, WidthIn(column, child, room.X)).Y;
        }
        free -= column.Gap * MathF.Max(count - 1, 0);
        var (y, gap) = Along(column, free, grow, count);
        y += column.Padding.Top;
        foreach (var child in widget.Children)
        {
            if (!Flows(child)) continue;
            var width = WidthIn(column, child, room.X);
            var height = child.Grow > 0 ? MathF.Max(0, free * child.Grow / grow) : Natural(child, width).Y;
            Place(child, new Rect(column.Padding.Left + Across(column.Align, room.X, width), size.Y - y - height, width, height));
            y += height + gap;
        }
    }

    void ArrangeGrid(Widget widget, Group grid)
    {
        var size = widget.bounds.Size;
        // The columns share equally what the gaps between them leave: 320 wide with 3 columns and
        // a gap of 10 gives cells of 100.
        var cell = (size.X - grid.Padding.Horizontal - grid.Gap * (grid.Columns - 1)) / grid.Columns;
        var y = grid.Padding.Top;
        var index = 0;
        while (true)
        {
            var first = index;
            var height = RowHeight(widget, grid, cell, first);
            // Ends the loop once no flowing child is left for a row, which also covers a grid
            // without any.
            if (height < 0) return;
            index = 0;
            foreach (var child in widget.Children)
            {
                if (!Flows(child)) continue;
                // The index counts flowing children from the start again for each row, so hidden
                // and free ones leave no empty cell. With first at 3, the child of index 4 lands
                // in column 1.
                var column = index++ - first;
                if (column < 0 || column >= grid.Columns) continue;
                var width = WidthIn(grid, child, cell);
                var own = grid.Align == Align.Fill && child.FitsHeight ? height : Natural(child, width).Y;
                var x = grid.Padding.Left + column * (cell + grid.Gap) + Across(grid.Align, cell, width);
                Place(child, new Rect(x, size.Y - y - own, width, own));
            }
            index = first + grid.Columns;
            y += height + (grid.RowGap ?? grid.Gap);
        }
    }

    /// <summary>The highest widget in a row of a grid; below zero where there is no such row.</summary>
    float RowHeight(Widget widget, Group grid, float cell, int first)
    {
        // Starts below zero, so that a row whose widgets have no height still counts as a row and
        // doesn't end the grid early.
        var height = -1f;
        var index = 0;
        foreach (var child in widget.Children)
        {
            if (!Flows(child)) continue;
            if (index >= first && index < first + grid.Columns) height = MathF.Max(height, Natural(child, WidthIn(grid, child, cell)).Y);
            index++;
        }
        return height;
    }

    static bool Flows(Widget child) => child.IsShown && !child.IsFree;

    /// <summary>Where the first widget begins along a group, and what lies between two of them.</summary>
    static (float Start, float Gap) Along(Group group, float free, float grow, int count)
    {
        // Growing children use up the free space, and an overfull group has none, so both start at
        // the edge with the plain gap.
        if (grow > 0 || free <= 0) return (0, group.Gap);
        // With 60 free, 3 children and no gap of the group's own, Center starts at 30 and End at
        // 60, Between puts 30 between neighbours, and Around starts at 10 with 20 between them. A
        // single child under Between stays at the start.
        return group.Spread switch
        {
            Spread.Center => (free / 2, group.Gap),
            Spread.End => (free, group.Gap),
            Spread.Between when count > 1 => (0, group.Gap + free / (count - 1)),
            Spread.Around when count > 0 => (free / count / 2, group.Gap + free / count),
            _ => (0, group.Gap),
        };
    }

    /// <summary>
    /// Measured from the left in columns and cells, from the top in rows. Fill gives 0, as does the
    /// start.
    /// </summary>
    static float Across(Align align, float room, float size) => align switch
    {
        Align.Center => (room - size) / 2,
        Align.End => room - size,
        _ => 0,
    };

    /// <summary>The width of a widget in a column or a cell.</summary>
    float WidthIn(Group group, Widget child, float room) =>
        group.Align == Align.Fill && child.FitsWidth ? room : Natural(child, room).X;

    /// <summary>The size that a widget takes in a group when it may be as wide as this.</summary>
    Vector2 Natural(Widget widget, float width)
    {
        // A widget that fits neither way has its SizeOffset as its size, so nothing below it needs
        // measuring.
        if (!widget.FitsWidth && !widget.FitsHeight) return widget.SizeOffset;
        var content = Content(widget, widget.FitsWidth ? width : widget.SizeOffset.X);
        return new Vector2(widget.FitsWidth ? content.X : widget.SizeOffset.X, widget.FitsHeight ? content.Y : widget.SizeOffset.Y);
    }

    /// <summary>The size that follows from what a widget holds.</summary>
    Vector2 Content(Widget widget, float width)
    {
        if (widget is Text text) return text.SizeFor(width);
        if (widget.Group is not { } group) return Vector2.Zero;
        // Parents ask for the same size several times in a pass, and without this the work would
        // multiply with each nested level. Only the last width is kept, so asking for another one
        // measures anew.
        if (widget.measuredInPass == pass && widget.measuredWidth.Equals(width)) return widget.measured;
        var room = width - group.Padding.Horizontal;
        var inner = group.Kind switch
        {
            GroupKind.Row => RowContent(widget, group, room),
            GroupKind.Column => ColumnContent(widget, group, room),
            _ => GridContent(widget, group, room),
        };
        widget.measuredInPass = pass;
        widget.measuredWidth = width;
        return widget.measured = inner + new Vector2(group.Padding.Horizontal, group.Padding.Vertical);
    }

    Vector2 RowContent(Widget widget, Group row, float room)
    {
        var (size, count) = (Vector2.Zero, 0);
        foreach (var child in widget.Children)
        {
            if (!Flows(child)) continue;
            // Each child is offered the whole room, not what its neighbours leave. Growing ones
            // count with their natural width here, as there is no free space to share yet.
            var own = Natural(child, room);
            size = new Vector2(size.X + own.X, MathF.Max(size.Y, own.Y));
            count++;
        }
        return size with { X = size.X + row.Gap * MathF.Max(count - 1, 0) };
    }

    Vector2 ColumnContent(Widget widget, Group column, float room)
    {
        var (size, count) = (Vector2.Zero, 0);
        foreach (var child in widget.Children)
        {
            if (!Flows(child)) continue;
            var own = Natural(child, room);
            size = new Vector2(MathF.Max(size.X, own.X), size.Y + own.Y);
            count++;
        }
        return size with { Y = size.Y + column.Gap * MathF.Max(count - 1, 0) };
    }

    Vector2 GridContent(Widget widget, Group grid, float room)
    {
        // The cells must come out as in ArrangeGrid, or the measured height would not match the
        // rows placed later.
        var cell = (room - grid.Gap * (grid.Columns - 1)) / grid.Columns;
        var (height, first) = (0f, 0);
        while (RowHeight(widget, grid, cell, first) is >= 0 and var row)
        {
            // The gap comes before each row but the first: rows of 40 and 30 with a gap of 10 make
            // 80.
            height += row + (first > 0 ? grid.RowGap ?? grid.Gap : 0);
            first += grid.Columns;
        }
        // A grid claims all the width it is offered, even if its children fill fewer columns.
        return new Vector2(room, height);
    }
}
