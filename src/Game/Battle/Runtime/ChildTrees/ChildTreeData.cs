namespace Keepfall.Game;

/// <summary>
/// A subtree run by a <see cref="ChildTreeAction"/>: it follows transitions from the entry to the exit node, which is only a marker and never starts.
/// </summary>
public sealed class ChildTreeData(ChildTreeAction owner, NFAction entry, NFAction exit, bool canLoop, string? breakLogical)
{
    public readonly NFAction entry = entry, exit = exit;

    /// <summary>Loops from the exit back to the entry, unless the break condition holds.</summary>
    public readonly bool canLoop = canLoop;
    public readonly string? breakLogical = breakLogical;

    readonly TreePosition position = new();
    bool isStuck;

    public NFAction? currentAction => position.Node;

    public bool isOver { get; private set; }

    /// <summary>Sets the current node to the entry without starting it.</summary>
    public void BackToEntry() => position.Node = entry;

    public void End()
    {
        position.StopWays();
        isOver = true;
    }

    internal void Start()
    {
        isOver = isStuck = false;
        position.Node = entry;
        Try(static part =>
        {
            part.entry.Arrive(null);
            part.position.StartWays();
        });
    }

    internal void Stop()
    {
        position.StopWays();
        position.Node?.MyStopForce();
        position.Node = null;
    }

    internal void CheckOnce()
    {
        if (!isOver && !isStuck) Try(static part => part.Follow());
    }

    internal void GoTo(NFAction action)
    {
        if (action == position.Node) return;
        var from = position.Node;
        from?.MyStopForce();
        position.StopWays();
        isOver = isStuck = false;
        position.Node = action;
        owner.Went(from, action, this);
        position.StartWays();
    }

    internal long SpareTurns(float step) => isOver || isStuck ? ISleepWait.Endless : position.SpareTurns(step);

    /// <summary>Follows passed transitions until none is left.</summary>
    void Follow()
    {
        for (var count = 1; !isOver; count++)
        {
            position.StopIfDue();
            if (position.OpenWay() is not { } way || NFFight.current is not { fightEnd: false }) return;
            if (count > NFActionTree.MostSwitches) throw owner.EndlessLoop();
            var para = way.actionPara;
            way.start.MyStopForce();
            position.Node = way.end;
            if (!owner.CheckCurrenAction(this)) return;
            position.StopWays();
            owner.Went(way.start, position.Node, this);
            owner.tree.WentWithin(owner, way.start, position.Node);
            // Starting the node may stop this subtree or move it to another node.
            position.Node.Arrive(para);
            position.StartWays();
        }
    }

    /// <summary>Runs a step. An exception is logged and freezes this subtree only.</summary>
    void Try(Action<ChildTreeData> step)
    {
        try
        {
            step(this);
        }
        catch (Exception e)
        {
            isStuck = true;
            owner.tree.LogError(e);
        }
    }
}
