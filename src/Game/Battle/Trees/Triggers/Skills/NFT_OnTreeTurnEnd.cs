namespace Keepfall.Game;

/// <summary>A tree comes to its exit and begins again.</summary>
public sealed class NFT_OnTreeTurnEnd : EventTrigger<List<NFActionTree>, NFTreeTurnEndEvent>
{
    /// <summary>Only this tree.</summary>
    [NFReads<NFActionTree>] public string? listenTreeName;

    /// <summary>Any tree that this unit has now.</summary>
    [NFReads<NFUnitInfo>] public string? listenUnitName;

    [NFWrites<NFUnitInfo>] public string? turnEndUnit;
    [NFWrites<NFActionTree>] public string? turnEndTree;

    readonly List<NFActionTree> listenTrees = [];

    protected override List<NFActionTree> FindSource()
    {
        listenTrees.Clear();
        if (!listenTreeName.IsNullOrEmpty())
        {
            if (tree.GetP<NFActionTree>(listenTreeName) is { } named) listenTrees.Add(named);
        }
        else if (!listenUnitName.IsNullOrEmpty() && UnitOf(listenUnitName) is { } unit) listenTrees.AddRange(unit.actionTrees);
        return listenTrees;
    }

    protected override void Listen(List<NFActionTree> source)
    {
        foreach (var tree in source) tree.OnTreeTurnEnd += Handler;
    }

    protected override void Unlisten(List<NFActionTree> source)
    {
        foreach (var tree in source) tree.OnTreeTurnEnd -= Handler;
    }

    protected override void Write(NFTreeTurnEndEvent turn)
    {
        SetDataToBBTree(turnEndUnit, turn.from);
        SetDataToBBTree(turnEndTree, turn.tree);
    }
}
