using System.Numerics;

namespace Keepfall.Game;

/// <summary>A spatial grid of list entries, each filed under the cell of its lower left corner.</summary>
sealed class LoopPlaces
{
    readonly Dictionary<(int, int), int> first = [];
    readonly List<int> next = [];
    readonly List<int> found = [];
    Vector2 cell;

    /// <summary>Set when an entry moves or the list changes.</summary>
    public bool Outdated { get; set; }

    /// <summary>Collects the entries that overlap the area, in list order.</summary>
    public void Find(List<LoopData> entries, Area area, List<LoopData> into)
    {
        if (Outdated) Sort(entries);
        found.Clear();
        // No entry is larger than a cell, so looking one cell to the left and below finds all that reach into the area.
        var (low, high) = ((area.Min - cell) / cell, area.Max / cell);
        for (var x = (int)MathF.Floor(low.X); x <= high.X; x++)
            for (var y = (int)MathF.Floor(low.Y); y <= high.Y; y++)
                for (var i = first.GetValueOrDefault((x, y), -1); i >= 0; i = next[i])
                    if (entries[i].Rect.Overlaps(area)) found.Add(i);
        found.Sort();
        into.Clear();
        foreach (var i in found) into.Add(entries[i]);
    }

    void Sort(List<LoopData> entries)
    {
        first.Clear();
        next.Clear();
        cell = new(100);
        foreach (var entry in entries) cell = Vector2.Max(cell, entry.Rect.Size);
        for (var i = 0; i < entries.Count; i++)
        {
            var at = entries[i].Rect.Min / cell;
            var key = ((int)MathF.Floor(at.X), (int)MathF.Floor(at.Y));
            next.Add(first.GetValueOrDefault(key, -1));
            first[key] = i;
        }
        Outdated = false;
    }
}
