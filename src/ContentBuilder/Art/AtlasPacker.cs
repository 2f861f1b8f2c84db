using Keepfall.Engine;

namespace Keepfall.ContentBuilder;

/// <summary>Places pictures on atlas pages, tall ones first, each as low as the pictures before it allow.</summary>
public sealed class AtlasPacker
{
    /// <summary>In pixels. Each picture's edge pixels are repeated around it, so that smoothing never mixes in a neighbour.</summary>
    const int Margin = 4;

    /// <summary>In pixels, the side of the white square in a page's first corner, with which plain colours are drawn.</summary>
    const int WhiteSize = 4;

    /// <summary>The page widths that are tried, relative to the side of a square that has the pictures' total area.</summary>
    static readonly double[] Widths = [.5, .7, .8, .9, 1, 1.1, 1.2, 1.4, 1.7, 2];

    readonly List<Page> pages = [];

    public IReadOnlyList<Page> Pages => pages;

    /// <summary>Adds one page with all these pictures. Of several widths it takes the one that gives the smallest page.</summary>
    public void Add(IReadOnlyList<Picture> pictures)
    {
        var sorted = pictures.OrderByDescending(p => p.Height).ThenByDescending(p => p.Width).ToArray();
        var narrowest = sorted.Max(p => p.Width) + 2 * Margin + WhiteSize;
        var square = Math.Sqrt(sorted.Sum(p => (p.Width + 2.0 * Margin) * (p.Height + 2 * Margin)));
        var widths = Widths.Select(part => (Math.Max(narrowest, (int)(part * square)) + 3) & ~3).Distinct().Where(width => width <= AtlasPage.LongestSide);
        pages.Add(widths.Select(width => Fill(width, sorted)).OfType<Page>().MinBy(page => page.Width * page.Height)
            ?? throw new ContentException($"a picture of {sorted[0].Width}x{sorted[0].Height} pixels is larger than a page"));
    }

    /// <summary>Null when they don't all fit.</summary>
    static Page? Fill(int width, Picture[] pictures)
    {
        var page = new Page(width, AtlasPage.LongestSide);
        return pictures.All(picture => page.TryPlace(picture, picture.Width + 2 * Margin, picture.Height + 2 * Margin)) ? page : null;
    }

    public sealed class Page
    {
        /// <summary>For each column, the first free row.</summary>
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
            var x = 0;
            while (x + width <= Width)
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
