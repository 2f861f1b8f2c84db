/*
 * Keeps one data object for each map cell, keyed by position, and feeds them to a looping scroll
 * list. A mark goes to the data, which redraws its view if it has one; a tap comes back from the
 * view through onClickGrid as a position. OnWake finds the list and sets its filter, so it must
 * have run before Load.
 */
namespace Keepfall.Game;

/// <summary>The grid over the map. Only uncovered cells show and can be tapped.</summary>
public sealed class NewPveMapGrid : Component
{
    readonly Dictionary<GridPos, NewPveMapGridData> _gridDataDict = [];

    public event QelEvent<GridPos>? onClickGrid;

    public VScrollLoopLayout scrollLoop { get; private set; } = null!;

    public void Load(PveMap map)
    {
        scrollLoop.Clear();
        scrollLoop.ItemTemplate!.SetSize(map.gridSize);
        scrollLoop.ConstraintCount = map.gridCount.X;
        _gridDataDict.Clear();
        // Both bounds are inclusive: from 0 to 2 gives three cells.
        for (var y = map.mapMinPos.Y; y <= map.mapMaxPos.Y; y++)
            for (var x = map.mapMinPos.X; x <= map.mapMaxPos.X; x++)
            {
                var cell = _gridDataDict[new(x, y)] = new(new(x, y));
                scrollLoop.AddData(cell);
            }
    }

    public NewPveMapGridData? GetGird(GridPos pos) => _gridDataDict.GetValueOrDefault(pos);

    /// <summary>Marks a cell of a way.</summary>
    public void Mark(GridPos pos, NewPveMapGridData.PassType type)
    {
        if (GetGird(pos) is { } cell) cell.Mark(type);
        else Log.Error($"错误的坐标:{pos}");
    }

    protected override void OnWake()
    {
        scrollLoop = Get<VScrollLoopLayout>()!;
        scrollLoop.CheckFun = static entry => entry.Data is not NewPveMapGridData cell || NewPveMapData.GetUnlockPos(cell.pos);
        scrollLoop.OnCreateItem += item =>
        {
            if (item.Behaviour is NewPveMapGridTemp cell) cell.onClick += view => onClickGrid?.Invoke(view.data!.pos);
        };
        // Lets go of the view, which may serve another cell next. A later Mark then only stores
        // the type, and ItemShow draws it.
        scrollLoop.OnItemHidden += static entry => (entry.Data as NewPveMapGridData)?.gridTemp = null;
    }
}
