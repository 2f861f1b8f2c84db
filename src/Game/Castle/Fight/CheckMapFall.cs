using System.Collections;
using static Keepfall.Game.CastleUnits;

namespace Keepfall.Game;

/// <summary>
/// Drops the parts of a castle that have lost their support, one row per fixed step. It runs on the fight clock and not on a worker thread,
/// so a fall doesn't depend on the machine's speed.
/// </summary>
public sealed class CheckMapFall(LoadMap map)
{
    readonly NStagePage?[,] grid = map.nStagePages;

    /// <summary>Pages that fall together, one group after the other.</summary>
    readonly List<NStagePage> members = [];
    readonly List<Range> groups = [];
    readonly Dictionary<NStagePage, int> groupOf = [];
    readonly HashSet<NStagePage> falling = [];

    /// <summary>Pages whose parts are destroyed as soon as the castle is at rest.</summary>
    readonly List<NStagePage> doomed = [];

    /// <summary>The last pass moved nothing and the grid is as it was then, so the next one would find the same.</summary>
    bool atRest;

    int lastLayout;

    /// <summary>The routine that checks a castle for as long as the fight runs.</summary>
    public static IEnumerator CheckNMapFall_Thread(LoadMap loadMap)
    {
        if (loadMap.offsetTrans is null) yield break;
        var check = new CheckMapFall(loadMap);
        yield return null;
        while (LoadMap.FightRuns)
        {
            check.Step();
            yield return null;
        }
    }

    public void Step()
    {
        var layout = RemoveDestroyedPages();
        var changed = layout != lastLayout;
        lastLayout = layout;
        if (changed || !atRest)
        {
            FindGroups();
            FindFalling();
            atRest = !Drop();
            map.RaiseMapFalled();
        }
        if (!atRest) return;
        for (var i = 0; i < doomed.Count; i++) Crush(doomed[i].pageUnitInfo);
        doomed.Clear();
    }

    /// <summary>Turns the pages of destroyed parts into gaps.</summary>
    /// <returns>A number that changes with anything that support depends on.</returns>
    int RemoveDestroyedPages()
    {
        var layout = 17;
        for (var x = 0; x < grid.GetLength(0); x++)
        {
            for (var y = 0; y < grid.GetLength(1); y++)
            {
                if (grid[x, y] is not { } page) continue;
                if (!page.nullStep && !IsAlive(page.pageUnitInfo))
                {
                    grid[x, y] = null;
                    continue;
                }
                var links = (IsAlive(page.pluginUnitInfo) ? 1 : 0) + (page.followStagePage is null ? 0 : 2) + (page.flyStage ? 4 : 0);
                layout = layout * 31 + (x << 16 | y << 3 | links);
            }
        }
        return layout;
    }

    /// <summary>A group is the pages that share a part or a live plug-in, and those that lean on them.</summary>
    void FindGroups()
    {
        members.Clear();
        groups.Clear();
        groupOf.Clear();
        foreach (var root in grid)
        {
            if (root is not { pageUnitInfo: not null, followStagePage: null } || groupOf.ContainsKey(root)) continue;
            var first = members.Count;
            Join(root);
            for (var i = first; i < members.Count; i++)
            {
                var page = members[i];
                JoinPagesOf(page.pageUnitInfo, map.unitToStagePagesDic);
                JoinPagesOf(page.pluginUnitInfo, map.pluginToStagePageDic);
                if (!map.beFollowPageDic.TryGetValue(page, out var leaning)) continue;
                foreach (var other in leaning) Join(other);
            }
            groups.Add(first..members.Count);
        }
    }

    void JoinPagesOf(NFUnitInfo? unit, Dictionary<NFUnitInfo, List<NStagePage>> pagesOf)
    {
        if (!IsAlive(unit) || !pagesOf.TryGetValue(unit!, out var pages)) return;
        foreach (var page in pages) Join(page);
    }

    void Join(NStagePage page)
    {
        if (grid[page.x, page.y] == page && groupOf.TryAdd(page, groups.Count)) members.Add(page);
    }

    /// <summary>A page falls when there is a gap under it, or under the pages of its own group below it. A group falls whole or not at all.</summary>
    void FindFalling()
    {
        falling.Clear();
        for (var x = 0; x < grid.GetLength(0); x++)
        {
            var overGap = false;
            NStagePage? below = null;
            for (var y = 0; y < grid.GetLength(1); y++)
            {
                var page = grid[x, y];
                if (page is null) overGap = true;
                else if (page.flyStage || page.nullStep) overGap = false;
                else if (page.followStagePage is not null)
                {
                    falling.Add(page);
                    overGap = false;
                }
                else if (below is not null && !SameGroup(below, page)) overGap = false;
                else if (overGap) falling.Add(page);
                below = page;
            }
        }
        foreach (var group in groups)
        {
            var held = false;
            for (var i = group.Start.Value; i < group.End.Value; i++) held |= !falling.Contains(members[i]);
            for (var i = group.Start.Value; held && i < group.End.Value; i++) falling.Remove(members[i]);
        }
    }

    bool SameGroup(NStagePage a, NStagePage b) => groupOf.TryGetValue(a, out var group) && groupOf.GetValueOrDefault(b, -1) == group;

    /// <summary>Moves the falling pages down one row, from the bottom up. False when none moved.</summary>
    bool Drop()
    {
        var moved = false;
        for (var x = 0; x < grid.GetLength(0) && falling.Count > 0; x++)
        {
            for (var y = 1; y < grid.GetLength(1); y++)
            {
                if (grid[x, y] is not { } page || !falling.Contains(page) || !MakeRoom(page, grid[x, y - 1])) continue;
                grid[x, y] = null;
                grid[x, y - 1] = page;
                page.MoveTo(1);
                moved = true;
            }
        }
        return moved;
    }

    /// <summary>Only side-mounted parts come down on other pages: they crush a servant, and break on anything else.</summary>
    bool MakeRoom(NStagePage page, NStagePage? below)
    {
        if (below is null) return true;
        if (below.pageUnitInfo is { unit: not NFStage } && IsAlive(below.pageUnitInfo))
        {
            page.OnMoved += Land;
            return true;
        }
        doomed.Add(page);
        if (page.followStagePage is { } wall) map.beFollowPageDic.GetValueOrDefault(wall)?.Remove(page);
        return false;

        void Land()
        {
            page.OnMoved -= Land;
            doomed.Add(below);
        }
    }
}
