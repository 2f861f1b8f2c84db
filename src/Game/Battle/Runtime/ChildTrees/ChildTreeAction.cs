namespace Keepfall.Game;

/// <summary>
/// A node that runs subtrees of its own tree while it is the current node. They share the tree's values and conditions. The node stops when every
/// subtree has ended, or earlier when its end condition holds.
/// </summary>
public abstract class ChildTreeAction : NFActionParam, INFAChildTree
{
    /// <summary>End condition, evaluated once a step.</summary>
    [NFLogic] public string? 结束条件;

    /// <summary>The subtree that each node belongs to.</summary>
    readonly Dictionary<NFAction, ChildTreeData> actionDic = [];
    readonly Checks checks;
    ChildTreeData[] childTreeDatas = [];

    protected ChildTreeAction() => checks = new(this);

    /// <summary>The entry node of each subtree.</summary>
    public IEnumerable<NFAction> Entries => childTreeDatas.Select(static part => part.entry);

    public override void MyStart(object? arg)
    {
        base.MyStart(arg);
        foreach (var part in childTreeDatas) part.Start();
        // Starting the entries may already have stopped this node.
        if (Active) checks.Start(NFFight.current);
    }

    public override void MyStop()
    {
        checks.Stop();
        foreach (var part in childTreeDatas) part.Stop();
        base.MyStop();
    }

    public void SetCurrentAction(NFAction action)
    {
        if (actionDic.TryGetValue(action, out var part)) part.GoTo(action);
    }

    public override bool CaughtUp()
    {
        var changed = false;
        foreach (var part in childTreeDatas) changed |= part.currentAction?.CaughtUp() == true;
        return changed;
    }

    public override void Wake()
    {
        checks.Wake();
        foreach (var part in childTreeDatas) part.currentAction?.Wake();
    }

    /// <summary>
    /// Called when a subtree has moved to a node that hasn't started yet; handles looping at the exit. False keeps the node from starting:
    /// the subtree has ended, or retries the transition in the next step.
    /// </summary>
    protected internal virtual bool CheckCurrenAction(ChildTreeData part)
    {
        if (part.currentAction != part.exit) return true;
        var goesOn = part.canLoop && (part.breakLogical.IsNullOrEmpty() || !tree.GetLogicalExpreVal(part.breakLogical));
        if (goesOn) part.BackToEntry();
        else part.End();
        return goesOn;
    }

    protected abstract IEnumerable<ChildTreeData> MakeParts();

    protected internal override void TreeBuilt()
    {
        childTreeDatas = [.. MakeParts()];
        actionDic.Clear();
        foreach (var part in childTreeDatas) Claim(part.entry, part);
        foreach (var part in childTreeDatas) ClaimBehind(part.entry, part);
    }

    internal void Went(NFAction? from, NFAction to, ChildTreeData part)
    {
        Claim(to, part);
        tree.Went(from, to);
    }

    internal QelException EndlessLoop() => new($"单位({unit.Name})的行为树({tree.name})的子树({id})可能存在死循环!!!{unit.Object.GetPath()}");

    void Claim(NFAction action, ChildTreeData part) => (action.childTreeNode, actionDic[action]) = (this, part);

    /// <summary>Assigns each reachable node to the first subtree that leads to it. Sync packets need that before the subtree gets there.</summary>
    void ClaimBehind(NFAction action, ChildTreeData part)
    {
        foreach (var way in action.nextTransitions)
        {
            if (way.end == part.exit || actionDic.ContainsKey(way.end)) continue;
            Claim(way.end, part);
            ClaimBehind(way.end, part);
        }
    }

    /// <summary>False when the node has ended.</summary>
    bool CheckOnce()
    {
        foreach (var part in childTreeDatas) part.CheckOnce();
        if (Active && (Array.TrueForAll(childTreeDatas, static part => part.isOver) || !结束条件.IsNullOrEmpty() && tree.GetLogicalExpreVal(结束条件))) MyStop();
        return Active;
    }

    sealed class Checks(ChildTreeAction node) : LastingRoutine
    {
        public override bool MoveNext()
        {
            try
            {
                return node.CheckOnce();
            }
            catch (Exception e)
            {
                node.tree.LogError(e);
                return false;
            }
        }

        public override long SpareTurns(float step)
        {
            if (!node.结束条件.IsNullOrEmpty()) return 0;
            var turns = ISleepWait.Endless;
            foreach (var part in node.childTreeDatas) turns = Math.Min(turns, part.SpareTurns(step));
            return turns;
        }
    }
}
