/*
 * Finds the shapes near an area without testing them all. Add and Moved only queue a shape; the
 * next Near files what is queued under the cells its bounds cover, then gathers candidates from
 * the buckets of the searched cells. Each shape carries its own Place, which tells Unfile where to
 * look and Take whether it was already seen. The lists and the query counter are shared without a
 * lock, so calls must not overlap.
 */
using System.Runtime.InteropServices;

namespace Keepfall.Engine;

/// <summary>The broad phase: a spatial hash of all colliders. Moved shapes are re-filed lazily, at the next query.</summary>
static class ShapeGrid
{
    /// <summary>A shape's cell range and bookkeeping in the grid.</summary>
    public struct Place
    {
        public bool Waiting;
        public bool Filed;
        /// <summary>
        /// The cells under which the shape was last filed, ends included. Unfile walks these, as
        /// the bounds may have changed since.
        /// </summary>
        public int Left, Bottom, Right, Top;

        /// <summary>Number of the last query that looked at the shape, which may lie in several of the cells searched.</summary>
        public int Seen;
    }

    const float CellSize = 4;
    const int Buckets = 4096;
    /// <summary>Shapes that cover more cells go in a list that every query checks.</summary>
    const int MostCells = 64;

    static readonly List<Shape>[] Cells = [.. Enumerable.Range(0, Buckets).Select(static _ => new List<Shape>(capacity: 4))];
    static readonly List<Shape> All = [];
    static readonly List<Shape> Large = [];
    static readonly List<Shape> Waiting = [];
    static readonly List<Shape> Found = [];
    static int query;

    public static void Add(Shape shape)
    {
        All.Add(shape);
        Moved(shape);
    }

    public static void Remove(Shape shape)
    {
        TakeOut(All, shape);
        Unfile(shape);
        if (!shape.Place.Waiting) return;
        shape.Place.Waiting = false;
        TakeOut(Waiting, shape);
    }

    public static void Moved(Shape shape)
    {
        if (shape.Place.Waiting) return;
        shape.Place.Waiting = true;
        Waiting.Add(shape);
    }

    /// <summary>Shapes on the layers whose bounds touch the area, oldest first. The span is valid until the next call.</summary>
    public static ReadOnlySpan<Shape> Near(Area area, uint layers)
    {
        FileWaiting();
        Found.Clear();
        // A new number outdates every Seen mark at once, so nothing has to be cleared.
        query++;
        var cells = CellsOf(area);
        if (cells.Count > MostCells) Take(All, area, layers);
        else
        {
            Take(Large, area, layers);
            for (var y = cells.Bottom; y <= cells.Top; y++)
                for (var x = cells.Left; x <= cells.Right; x++)
                    Take(Cells[Bucket(x, y)], area, layers);
        }
        var found = CollectionsMarshal.AsSpan(Found);
        // Filing and TakeOut shuffle the buckets; sorting by Id makes the order independent of
        // that.
        found.Sort(static (a, b) => a.Id.CompareTo(b.Id));
        return found;
    }

    static void Take(List<Shape> from, Area area, uint layers)
    {
        foreach (var shape in from)
        {
            if (shape.Place.Seen == query) continue;
            shape.Place.Seen = query;
            // Layer n is bit n: a mask of 5 admits layers 0 and 2.
            if ((layers >> shape.Object.Layer & 1) == 0 || shape.Empty) continue;
            var bounds = shape.Bounds;
            // Distant cells can share a bucket, so the bounds decide. Touching edges count.
            if (bounds.X <= area.X + area.Width && bounds.X + bounds.Width >= area.X && bounds.Y <= area.Y + area.Height && bounds.Y + bounds.Height >= area.Y)
                Found.Add(shape);
        }
    }

    static void FileWaiting()
    {
        foreach (var shape in Waiting)
        {
            ref var place = ref shape.Place;
            place.Waiting = false;
            var cells = CellsOf(shape.Bounds);
            // A move within the same cells changes no list: with cells of 4, a span from 5 to 7
            // shifted to 4.5 to 6.5 stays in cell 1.
            if (place.Filed && (place.Left, place.Bottom, place.Right, place.Top) == (cells.Left, cells.Bottom, cells.Right, cells.Top)) continue;
            Unfile(shape);
            place.Filed = true;
            place.Left = cells.Left;
            place.Bottom = cells.Bottom;
            place.Right = cells.Right;
            place.Top = cells.Top;
            if (cells.Count > MostCells) Large.Add(shape);
            else
                for (var y = cells.Bottom; y <= cells.Top; y++)
                    for (var x = cells.Left; x <= cells.Right; x++)
                        Cells[Bucket(x, y)].Add(shape);
        }
        Waiting.Clear();
    }

    static void Unfile(Shape shape)
    {
        ref var place = ref shape.Place;
        if (!place.Filed) return;
        place.Filed = false;
        // Must be the same test as in FileWaiting, or the shape is sought in the wrong list. Two
        // of its cells may share a bucket, which then holds it twice and is visited twice here.
        if (new CellRange(place.Left, place.Bottom, place.Right, place.Top).Count > MostCells) TakeOut(Large, shape);
        else
            for (var y = place.Bottom; y <= place.Top; y++)
                for (var x = place.Left; x <= place.Right; x++)
                    TakeOut(Cells[Bucket(x, y)], shape);
    }

    static void TakeOut(List<Shape> list, Shape shape)
    {
        // The shape must be in the list, as an index of -1 throws below. The last entry fills the
        // gap, which saves shifting but loses the order.
        var at = list.IndexOf(shape);
        list[at] = list[^1];
        list.RemoveAt(list.Count - 1);
    }

    readonly record struct CellRange(int Left, int Bottom, int Right, int Top)
    {
        /// <summary>
        /// In long, since cells reach a billion either way: about 2e9 squared is 4e18, which still
        /// fits.
        /// </summary>
        public long Count => (Right - (long)Left + 1) * (Top - (long)Bottom + 1);
    }

    static CellRange CellsOf(Area area)
    {
        return new(Cell(area.X), Cell(area.Y), Cell(area.X + area.Width), Cell(area.Y + area.Height));

        // Floor puts -1 in cell -1, where a plain cast would give 0. The clamp keeps huge
        // coordinates within int.
        static int Cell(float at) => (int)Math.Clamp(MathF.Floor(at / CellSize), -1e9f, 1e9f);
    }

    /// <summary>
    /// Subtraction binds tighter than the mask, which keeps the low 12 bits: 0 to 4095, even for
    /// negative cells.
    /// </summary>
    static int Bucket(int x, int y) => (x * 73856093 ^ y * 19349663) & Buckets - 1;
}
