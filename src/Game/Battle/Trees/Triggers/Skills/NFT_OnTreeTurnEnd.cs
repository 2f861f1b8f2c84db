namespace Keepfall.Game;

/// <summary>A tree reaches its exit node.</summary>
public sealed class NFT_OnTreeTurnEnd : EventTrigger<List<NFActionTree>, NFTreeTurnEndEvent>
{
    /// <summary>Names the one tree to listen to.</summary>
    [NFReads<NFActionTree>] public string? listenTreeName;

    /// <summary>Without a tree's name: listens to all trees that this unit has when the transition starts.</summary>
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
        else if (!listenUnitName.IsNullOrEmpty() && UnitOf(listenUnitName) is { } owner) listenTrees.AddRange(owner.actionTrees);
        return listenTrees;
    }

    protected override void Listen(List<NFActionTree> source)
    {
        foreach (var listened in source) listened.OnTreeTurnEnd += Handler;
    }

    protected override void Unlisten(List<NFActionTree> source)
    {
        foreach (var listened in source) listened.OnTreeTurnEnd -= Handler;
    }

    protected override void Write(NFTreeTurnEndEvent turn)
    {
        SetDataToBBTree(turnEndUnit, turn.from);
        SetDataToBBTree(turnEndTree, turn.tree);
    }
}
