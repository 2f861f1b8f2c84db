namespace Keepfall.Game;

/// <summary>Finds the shortest way for the wagon.</summary>
public static class BMFIndPathFunc
{
    /// <summary>The search gives up after so many cells.</summary>
    const int MostCells = 300;

    static readonly GridPos[] sides = [new(-1, 0), new(0, -1), new(0, 1), new(1, 0)];

    /// <param name="Steps">From the start.</param>
    readonly record struct Node(int Steps, GridPos Parent);

    /// <returns>The cells from the start to the target, both included; none if there is no way.</returns>
    /// <param name="overlook">Also leads through chests and monsters, to show what is in the way.</param>
    public static List<GridPos> ALG(GridPos start, GridPos target, bool overlook = false)
    {
        List<GridPos> open = [start];
        HashSet<GridPos> closed = [];
        var nodes = new Dictionary<GridPos, Node> { [start] = new(0, start) };
        for (var taken = 0; open.Count > 0 && taken < MostCells; taken++)
        {
            // Of equally good cells, the last one found.
            var current = open[^1];
            for (var i = open.Count - 2; i >= 0; i--)
                if (Estimate(open[i]) < Estimate(current)) current = open[i];
            if (current == target) return WayTo(target);
            open.Remove(current);
            closed.Add(current);
            var steps = nodes[current].Steps + 1;
            foreach (var side in sides)
            {
                var next = current + side;
                var isKnown = nodes.TryGetValue(next, out var before);
                if (closed.Contains(next) || isKnown && before.Steps <= steps) continue;
                if (!isKnown && !BigMapWidgetTools.CanEnter(next, overlook))
                {
                    closed.Add(next);
                    continue;
                }
                nodes[next] = new(steps, current);
                if (!isKnown) open.Add(next);
            }
        }
        return [];

        int Estimate(GridPos cell) => nodes[cell].Steps + Math.Abs(target.X - cell.X) + Math.Abs(target.Y - cell.Y);

        List<GridPos> WayTo(GridPos end)
        {
            List<GridPos> way = [end];
            while (way[^1] != start) way.Add(nodes[way[^1]].Parent);
            way.Reverse();
            return way;
        }
    }
}
