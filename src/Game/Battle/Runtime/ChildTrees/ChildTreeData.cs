namespace Keepfall.Game;

/// <summary>A part of a tree that a node runs: it goes from the entry along the ways of the tree until it comes to the exit, which is only a mark and never starts.</summary>
public sealed class ChildTreeData(ChildTreeAction owner, NFAction entry, NFAction exit, bool canLoop, string? breakLogical)
{
    public readonly NFAction entry = entry, exit = exit;

    /// <summary>From the exit it goes back to the entry, unless the break condition holds.</summary>
    public readonly bool canLoop = canLoop;
    public readonly string? breakLogical = breakLogical;

    readonly TreePosition position = new();
    bool isStuck;

    public NFAction? currentAction => position.Node;

    /// <summary>It has come to its end.</summary>
    public bool isOver { get; private set; }

    /// <summary>Puts it back to the entry, which the caller lets start by going on.</summary>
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

    /// <summary>Goes on as far as the ways are open.</summary>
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
            // What happens at the start may stop the part or put it elsewhere.
            position.Node.Arrive(para);
            position.StartWays();
        }
    }

    /// <summary>After an error it stands still, and the other parts go on.</summary>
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
