using Keepfall.Engine;

namespace Keepfall.ContentBuilder;

/// <summary>Places pictures on atlas pages, tall ones first, each as low as the pictures before it allow.</summary>
public sealed class AtlasPacker
{
    /// <summary>Around each picture its edge pixels are repeated, so that smoothing never mixes in a neighbour.</summary>
    const int Margin = 4;
    const int WhiteSize = 4;
    const int UsualSize = 2048, LargestSize = 4096;

    readonly List<Page> pages = [];

    public IReadOnlyList<Page> Pages => pages;

    /// <summary>Adds pictures that are shown together. They share pages among themselves only.</summary>
    public void Add(IReadOnlyList<Picture> pictures)
    {
        var first = pages.Count;
        var waiting = pictures.OrderByDescending(p => p.Height).ThenByDescending(p => p.Width).ToArray();
        for (var i = 0; i < waiting.Length; i++)
        {
            var picture = waiting[i];
            var (width, height) = (picture.Width + 2 * Margin, picture.Height + 2 * Margin);
            if (pages.Skip(first).Any(page => page.TryPlace(picture, width, height)))
                continue;
            pages.Add(PageFor(waiting[i..]));
            if (!pages[^1].TryPlace(picture, width, height))
                throw new ContentException($"a picture of {picture.Width}x{picture.Height} pixels is larger than a page");
        }
    }

    /// <summary>A page about as wide as a square that holds the pictures. It exceeds the usual size only for a first picture that does.</summary>
    static Page PageFor(Picture[] pictures)
    {
        const int Rim = 2 * Margin + WhiteSize;
        var limit = Math.Max(pictures[0].Width, pictures[0].Height) + Rim <= UsualSize ? UsualSize : LargestSize;
        var square = (int)Math.Sqrt(1.2 * pictures.Sum(p => (p.Width + 2.0 * Margin) * (p.Height + 2 * Margin)));
        var width = Math.Max(Math.Min(square, UsualSize), pictures.Max(p => p.Width) + Rim);
        return new(Math.Min(limit, (width + 3) & ~3), limit);
    }

    public sealed class Page
    {
        /// <summary>The upper rim of what is placed: for each column the first free row.</summary>
        readonly int[] rim;
        readonly List<(Picture Picture, int X, int Y)> placed = [];
        readonly int mostHeight;

        public Page(int width, int mostHeight)
        {
            this.mostHeight = mostHeight;
            rim = new int[width];
            rim.AsSpan(0, WhiteSize).Fill(WhiteSize);
        }

        public int Width => rim.Length;
        public int Height => (rim.Max() + 3) & ~3;
        public IReadOnlyList<(Picture Picture, int X, int Y)> Placed => placed;

        public bool TryPlace(Picture picture, int width, int height)
        {
            var (bestX, bestY) = (-1, mostHeight - height + 1);
            for (var x = 0; x + width <= Width;)
            {
                var y = 0;
                var highest = x;
                for (var column = x; column < x + width; column++)
                {
                    if (rim[column] >= y)
                        (y, highest) = (rim[column], column);
                }
                if (y < bestY)
                    (bestX, bestY) = (x, y);
                // Nothing lower fits before the highest column is passed.
                x = highest + 1;
            }
            if (bestX < 0)
                return false;
            rim.AsSpan(bestX, width).Fill(bestY + height);
            placed.Add((picture, bestX + Margin, bestY + Margin));
            return true;
        }

        public byte[] Draw()
        {
            var pixels = new byte[Width * Height * 4];
            for (var y = 0; y < WhiteSize; y++)
                pixels.AsSpan(y * Width * 4, WhiteSize * 4).Fill(255);
            foreach (var (picture, left, top) in placed)
            {
                for (var y = -Margin; y < picture.Height + Margin; y++)
                {
                    var source = picture.Row(Math.Clamp(y, 0, picture.Height - 1));
                    var target = pixels.AsSpan(((top + y) * Width + left - Margin) * 4, (picture.Width + 2 * Margin) * 4);
                    source.CopyTo(target[(Margin * 4)..]);
                    for (var x = 0; x < Margin; x++)
                    {
                        source[..4].CopyTo(target[(x * 4)..]);
                        source[^4..].CopyTo(target[^((x + 1) * 4)..]);
                    }
                }
            }
            return pixels;
        }
    }
}
