using Raylib_cs;
using SkiaSharp;
using Tidehold.Client.Drawing;

namespace Tidehold.Client.Widgets;

/// <summary>Small pictures side by side on few textures, so that a whole screen is drawn at once.</summary>
sealed class Atlas : IDisposable
{
    const int PageSize = 2048;
    const int Gap = 1;

    public const int LargestPicture = PageSize - 2 * Gap;

    readonly List<Page> pages = [];

    public GpuPicture PictureOf(int page) => new(pages[page].Texture.Id, PageSize, PageSize);

    /// <summary>Adds a picture. Throws if it is larger than a page.</summary>
    /// <param name="inset">Pixels at its edges that aren't shown, for pictures that are stretched.</param>
    public unsafe Sprite Add(SKBitmap picture, float inset = 0)
    {
        var (width, height) = (picture.Width + Gap * 2, picture.Height + Gap * 2);
        if (width > PageSize || height > PageSize) throw new ArgumentException($"A picture of {picture.Width}×{picture.Height} is too large for the atlas.");
        var index = pages.FindIndex(page => page.Fits(width, height));
        if (index < 0)
        {
            pages.Add(new Page());
            index = pages.Count - 1;
        }
        var (x, y) = pages[index].Take(width, height);
        Raylib.UpdateTextureRec(pages[index].Texture, new Rectangle(x + Gap, y + Gap, picture.Width, picture.Height), (void*)picture.GetPixels());
        const float Size = PageSize;
        return new Sprite(index, (x + Gap + inset) / Size, (y + Gap + inset) / Size,
            (x + Gap + picture.Width - inset) / Size, (y + Gap + picture.Height - inset) / Size);
    }

    public void Dispose()
    {
        foreach (var page in pages) Raylib.UnloadTexture(page.Texture);
        pages.Clear();
    }

    /// <summary>One texture, filled in shelves from its upper edge down.</summary>
    sealed class Page
    {
        readonly List<Shelf> shelves = [];
        int used;

        public Page()
        {
            var empty = Raylib.GenImageColor(PageSize, PageSize, new Color(0, 0, 0, 0));
            Texture = Raylib.LoadTextureFromImage(empty);
            Raylib.UnloadImage(empty);
            Raylib.SetTextureFilter(Texture, TextureFilter.Bilinear);
            Raylib.SetTextureWrap(Texture, TextureWrap.Clamp);
        }

        public Texture2D Texture { get; }

        public bool Fits(int width, int height) => Find(width, height) != null || used + height <= PageSize;

        public (int X, int Y) Take(int width, int height)
        {
            var shelf = Find(width, height);
            if (shelf == null)
            {
                shelf = new Shelf(used, height);
                shelves.Add(shelf);
                used += height;
            }
            var x = shelf.Used;
            shelf.Used += width;
            return (x, shelf.Top);
        }

        /// <summary>The lowest shelf that is high enough and not far too high.</summary>
        Shelf? Find(int width, int height)
        {
            Shelf? best = null;
            foreach (var shelf in shelves)
                if (shelf.Height >= height && shelf.Height <= height * 1.3f + 2 && shelf.Used + width <= PageSize && (best == null || shelf.Height < best.Height)) best = shelf;
            return best;
        }
    }

    sealed class Shelf(int top, int height)
    {
        public int Top { get; } = top;
        public int Height { get; } = height;
        public int Used { get; set; }
    }
}
