namespace Keepfall.Game;

/// <summary>Lists the walls and plug-ins around a plug-in on its castle's grid. For other units it writes nothing.</summary>
public sealed class NFA_OperationNCastle : NFInstantAction
{
    public enum OperationType { 检索指定插件周围的格子 }

    [NFParam] public OperationType operationType;

    /// <summary>The plug-in; defaults to the node's own unit.</summary>
    [NFReads<NFUnitInfo>] public string? checkUnit;

    /// <summary>In cells: the largest Manhattan distance from the cells of the node's own part.</summary>
    [NFFormula] public string? checkRange;
    [NFWrites<List<NFUnitInfo>>] public string? outCellUnits, outPluginUnits;

    protected override void Run(object? arg)
    {
        if (operationType != OperationType.检索指定插件周围的格子 || RecordAtOrOwn(checkUnit) is not { } plugin) return;
        var castle = plugin.teamType switch { TeamType.Left => NFMap.current?.loadL, TeamType.Right => NFMap.current?.loadR, _ => null };
        if (castle?.pluginToStagePageDic.GetValueOrDefault(plugin) is not [var anchor, ..]) return;
        var own = Require<List<(int X, int Y)>>("<Cells>").ConvertAll(cell => (anchor.x + cell.X, anchor.y + cell.Y));
        var pages = Around(castle, own, (int)Evaluate(checkRange)).Where(page => page != anchor).ToList();
        Write(outCellUnits, pages.Select(static page => page.pageUnitInfo).OfType<NFUnitInfo>().Distinct().ToList());
        Write(outPluginUnits, pages.Select(static page => page.pluginUnitInfo).OfType<NFUnitInfo>().Distinct().ToList());
    }

    static IEnumerable<NStagePage> Around(LoadMap castle, List<(int X, int Y)> cells, int range)
    {
        foreach (var centre in cells)
            for (var x = Math.Max(0, centre.X - range); x <= Math.Min(LoadMap.NCWidth - 1, centre.X + range); x++)
                for (var y = Math.Max(0, centre.Y - range); y <= Math.Min(LoadMap.NCHeight - 1, centre.Y + range); y++)
                    if (Math.Abs(centre.X - x) + Math.Abs(centre.Y - y) <= range && !cells.Contains((x, y)) && castle.PageAt(x, y) is { } page)
                        yield return page;
    }
}
