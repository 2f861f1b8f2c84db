namespace Keepfall.Game;

/// <summary>The current node of a tree or subtree, and the outgoing transitions being watched.</summary>
sealed class TreePosition
{
    static readonly List<NFTransition> NoWays = [];

    List<NFTransition> ways = NoWays;

    /// <summary>The node. Setting it neither stops nor starts anything.</summary>
    public NFAction? Node
    {
        get;
        set
        {
            field = value;
            value?.tree.Wake();
        }
    }

    /// <summary>Resets without stopping the node or its transitions.</summary>
    public void Clear() => (Node, ways) = (null, NoWays);

    /// <summary>The first passed transition, or null. A simple transition is never started: it counts as passed once the node has stopped.</summary>
    public NFTransition? OpenWay()
    {
        if (ways is [{ start.simpleTrans: true } only]) return only.start.Active ? null : only;
        foreach (var way in ways)
            if (way.passed) return way;
        return null;
    }

    public void StopWays()
    {
        foreach (var way in ways)
            if (way.Active) way.MyStop();
        ways = NoWays;
    }

    /// <summary>Starts the transitions of the node in their order.</summary>
    /// <param name="upToOpen">Starts none behind the first that passes at once. A queued event of those behind it waits for their next start.</param>
    public void StartWays(bool upToOpen = false)
    {
        var watched = ways = Node?.nextTransitions ?? NoWays;
        if (Node?.simpleTrans != false) return;
        for (var i = 0; i < watched.Count && ways == watched; i++)
        {
            if (watched[i].Active) continue;
            watched[i].MyStart();
            if (upToOpen && watched[i].passed) return;
        }
    }

    /// <summary>Stops the node when its time is up.</summary>
    public bool StopIfDue()
    {
        if (Node is not { Active: true } node || node.stopTime > QelFixedUpdateManager.time) return false;
        node.MyStop();
        return true;
    }

    /// <summary>How many steps the check loop may sleep, unless it is woken.</summary>
    public long SpareTurns(float step)
    {
        if (OpenWay() is not null) return 0;
        if (Node is not { Active: true, stopTime: < float.PositiveInfinity and var end }) return ISleepWait.Endless;
        // The clock's float time rounds at every step; this is the longest that a step can be.
        var longest = step + (MathF.BitIncrement(end) - end);
        return Math.Max(0, (long)((end - QelFixedUpdateManager.time) / longest) - 1);
    }
}
