namespace Keepfall.Game;

/// <summary>A group of stage cells in a castle map.</summary>
public sealed class LoadStage : Component
{
    /// <summary>The drawing layer. The map adds its own before the group starts.</summary>
    public int sortlayer = -100;

    /// <summary>This group is the base of the castle.</summary>
    public bool mutual;

    /// <summary>The layer of the group around this one.</summary>
    [RunTime] public int sortAdd;

    public readonly List<LoadStageCell> stageCells = [];

    /// <summary>Collects and orders the cells. A group that holds other groups leaves that to them.</summary>
    public void MyStart()
    {
        var inner = Object.FindAllBelow<LoadStage>().FindAll(group => group != this);
        foreach (var group in inner) group.sortAdd = sortlayer;
        if (inner.Count > 0) return;
        Object.CollectBelow(stageCells);
        foreach (var cell in stageCells) cell.MyStart(sortlayer + sortAdd);
    }
}
