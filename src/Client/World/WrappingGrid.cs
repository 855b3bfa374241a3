namespace Tidehold.Client.World;

/// <summary>A square of cells that repeats over the ground: what scrolls in at one edge takes the slot of what left at the other.</summary>
readonly record struct WrappingGrid(int Side)
{
    public int Slot(int x, int y) => Wrap(y) * Side + Wrap(x);

    public int Wrap(int coordinate) => (coordinate % Side + Side) % Side;
}
