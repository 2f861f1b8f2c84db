/*
 * Picks the group of joined castle parts in front of a unit, marks it with a looping white flash
 * and throws it. Commands arrive in AddFromTree: "Ready" starts CheckTask, which repeats the
 * selection frame by frame, "Init" stores a fresh selection in the tree, and "Shot" reads a stored
 * one, so the list has to be there first. Before the throw, CutOut takes the parts out of the
 * castle's tables; HurledParts then moves them.
 */
using System.Collections;
using System.Numerics;

namespace Keepfall.Game;

/// <summary>
/// The hero hurls the castle parts in front of him. His skill's tree sends "Ready" while he aims, "Init" to pick the parts and "Shot" to throw them.
/// </summary>
public sealed class NFActionMount_10017Skill : UnitScript, IAddComponentToUnit
{
    const float Ahead = 3, Depth = 1.5f;
    const string Bracket = "支架";

    readonly List<NFUnitInfo> checkedInfos = [];
    QelRoutine? checkTask;

    /// <summary>Fills the list with the parts that a throw would take. It stays as it is when there are none.</summary>
    public static void SelectUnitInfos(NFActionTree nFActionTree, List<NFUnitInfo> shotUnitInfo)
    {
        var caster = nFActionTree.unit;
        var side = caster.team!.type;
        var ahead = side == TeamType.Left ? Vector2.UnitX : -Vector2.UnitX;
        var start = caster.heart!.Position.XY() + Ahead * ahead;
        // False sorts before true, so a part tagged 支架 comes first only if nothing else was found.
        var first = NFA_DetectingUnit.Check矩形(start, start + Depth * ahead, 1, Depth, 0, NFPhysic2D.GetMaskLayers(side, "0,1,1,0,1", "1,1,1,1,1", out _))
            .Where(static found => !found.tags!.HasTag(NFMap.BaseTag))
            .OrderBy(static found => found.tags!.HasTag(Bracket)).ThenBy(static found => found.heart!.Position.X)
            .ThenBy(found => MathF.Abs(found.heart!.Position.Y - start.Y)).FirstOrDefault();
        if (first is null) return;

        shotUnitInfo.Clear();
        shotUnitInfo.Add(first.GetInfo()!);
        // The list grows while it is walked, which spreads the search from part to part: if A
        // joins B and B joins C, it goes from A to A, B and then A, B, C. The Contains test lets
        // the search end when parts join in a circle.
        for (var i = 0; i < shotUnitInfo.Count; i++)
            foreach (var joined in JoinedTo(shotUnitInfo[i], CastleOf(side)))
                if (!NFUnitInfoTools.CheckNoneOrDes(joined) && !shotUnitInfo.Contains(joined!)) shotUnitInfo.Add(joined!);
    }

    /// <param name="para">The command, then names of the tree's values: the parts; for "Shot" also three rates, the speeds and the spins.</param>
    public void AddFromTree(NFActionTree tree, string[] para)
    {
        switch (para)
        {
            case ["Ready", ..]:
                End();
                Run(ref checkTask, CheckTask(tree));
                break;
            case ["Init", var parts, ..]:
                End();
                List<NFUnitInfo> picked = [];
                SelectUnitInfos(tree, picked);
                tree.SetP(parts, picked);
                break;
            case ["Shot", var parts, var hpRate, var shieldRate, var roleRate, var speeds, var spins]:
                // TrueForAll also holds for an empty list, so nothing is thrown then, and ForCount
                // below can count on at least one part.
                if (tree.GetP<List<NFUnitInfo>>(parts) is not { } thrown || thrown.TrueForAll(NFUnitInfoTools.CheckNoneOrDes)) break;
                var flight = new HurledParts(unit.team!, thrown, tree.GetP<float>(shieldRate), tree.GetP<float>(roleRate));
                // Worked out before the flight starts, because FlyMoveTask removes parts from this
                // same list.
                var (speed, spin) = (ForCount(speeds), ForCount(spins));
                foreach (var part in thrown) CutOut(part, CastleOf(unit.team!.type));
                // The flight runs on the fight and isn't kept in checkTask, so End doesn't stop
                // it.
                NFFight.current!.StartQelTask(flight.FlyMoveTask(tree.GetP<float>(hpRate), speed, spin));
                break;

                // Picks the entry for the number of parts, or the last one if there are more parts
                // than entries: from 9, 7, 5 one part gets 9, two get 7 and six get 5. An empty
                // list would throw.
                float ForCount(string key) => tree.GetP<List<float>>(key)!.Take(thrown.Count).Last();
        }
    }

    /// <summary>
    /// "Ready" and "Init" call it too, so that an earlier CheckTask and its flashes are gone before
    /// a new selection.
    /// </summary>
    protected override void End()
    {
        checkTask?.Stop();
        foreach (var part in checkedInfos) ColorsOf(part)?.InitFlashWhite();
        checkedInfos.Clear();
    }

    static LoadMap CastleOf(TeamType side) => side == TeamType.Left ? NFMap.current!.loadL : NFMap.current!.loadR;

    static AddColorControl? ColorsOf(NFUnitInfo part) => part.unit.Live()?.Get<AddColorControl>();

    /// <summary>What shares a cell with a part, what it hangs on and what hangs on it.</summary>
    static IEnumerable<NFUnitInfo?> JoinedTo(NFUnitInfo part, LoadMap castle)
    {
        foreach (var page in castle.pluginToStagePageDic.GetValueOrDefault(part) ?? [])
        {
            yield return page.pageUnitInfo;
            yield return page.pluginUnitInfo;
        }
        // Missing and empty lists both end the search here, so followers are looked up only for a
        // part that has pages of its own.
        if (castle.unitToStagePagesDic.GetValueOrDefault(part) is not [_, ..] pages) yield break;
        foreach (var page in pages)
        {
            yield return page.pageUnitInfo;
            yield return page.pluginUnitInfo;
            yield return page.followStagePage?.pageUnitInfo;
        }
        foreach (var (follower, hosts) in castle.followToUnitListDic)
            if (hosts.Contains(part)) yield return follower;
    }

    static void CutOut(NFUnitInfo part, LoadMap castle)
    {
        if (NFUnitInfoTools.CheckNoneOrDes(part)) return;
        castle.pluginToStagePageDic.Remove(part, out var pluginPages);
        castle.unitToStagePagesDic.Remove(part, out var pages);
        castle.followToUnitListDic.Remove(part);
        foreach (var page in pluginPages ?? [])
        {
            // Both the page and its cell in the grid are cleared, as either would otherwise still
            // lead the castle to a part in flight.
            page.pluginUnitInfo = null;
            castle.nStagePages[page.x, page.y] = null;
        }
        foreach (var page in pages ?? [])
        {
            page.pageUnitInfo = null;
            castle.nStagePages[page.x, page.y] = null;
        }
    }

    IEnumerator CheckTask(NFActionTree tree)
    {
        // Kept across frames: SelectUnitInfos leaves it alone when it finds nothing, so the last
        // parts found go on flashing.
        List<NFUnitInfo> inFront = [];
        while (true)
        {
            yield return null;
            SelectUnitInfos(tree, inFront);
            checkedInfos.RemoveAll(NFUnitInfoTools.CheckNoneOrDes);
            foreach (var part in inFront)
            {
                // A part that already flashes is passed over, or its flash would start again in
                // each frame.
                if (NFUnitInfoTools.CheckNoneOrDes(part) || checkedInfos.Contains(part)) continue;
                checkedInfos.Add(part);
                ColorsOf(part)?.FlashWhite(160, timeRate: .3f, whiteRate: .6f, loops: -1);
            }
            // Runs backwards, because RemoveAt shifts the later entries down.
            for (var i = checkedInfos.Count - 1; i >= 0; i--)
            {
                if (inFront.Contains(checkedInfos[i])) continue;
                ColorsOf(checkedInfos[i])?.InitFlashWhite();
                checkedInfos.RemoveAt(i);
            }
        }
    }
}
