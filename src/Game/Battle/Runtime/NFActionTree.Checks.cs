using System.Collections;
using System.Runtime.CompilerServices;

namespace Keepfall.Game;

/// <summary>The check loop that moves a tree from node to node. It runs once a step, and sleeps while nothing can change.</summary>
public partial class NFActionTree : ISleepWait
{
    /// <summary>More transitions than this in one check count as an endless loop.</summary>
    public const int MostSwitches = 5000;

    /// <summary>Seconds of relay time after which the fight has begun on both clients.</summary>
    const float FirstFrame = .3f;

    readonly TreePosition position = new();
    bool lastCheckOnceQuickly;

    /// <summary>Raised with the old and new node when the tree or a subtree changes node. <c>MyStart</c> clears the handlers.</summary>
    public event QelEvent<NFAction?, NFAction>? OnNodeChange;

    /// <summary>Raised with a line of text when a subtree follows a transition. <c>MyStart</c> clears the handlers.</summary>
    public event QelEvent<NFActionTree, string>? OnTranslate;

    /// <summary>Null before the tree starts and after it ends.</summary>
    public NFAction? currentAction => position.Node;

    /// <summary>Number of transitions taken; both clients count alike.</summary>
    public int changeActionCount { get; private set; }

    /// <summary>Seconds by which this client's clock was past the sender's when the tree took its last packet.</summary>
    internal float packetLag = float.NegativeInfinity;

    /// <summary>The other client's packets have moved it, perhaps past nodes that set values here.</summary>
    public bool WasLed => packetLag > float.NegativeInfinity;

    bool IRoutineWait.WaitResult => true;

    /// <summary>Wakes the sleeping check loop.</summary>
    public override void Wake()
    {
        coro?.Wake();
        currentAction?.Wake();
    }

    /// <summary>Stops the current node if its time is up, then follows passed transitions.</summary>
    public void CheckOnce()
    {
        Trace($"\n[{Time.Now}]CheckOnce");
        if (currentAction is not { } action)
        {
            Trace($"currentAction == null 返回");
            return;
        }
        Trace($"currentAction id:{action.id}({action.info?.className})");
        try
        {
            if (HasCaughtUp() && action.CaughtUp())
            {
                Trace($"追帧结尾处理 返回");
                return;
            }
            if (position.StopIfDue()) Trace($"currentAction到达停止时间,currentAction停止,currentAction stopTime:{action.stopTime}");
            if (position.OpenWay() is { } way) Follow(way);
        }
        catch (Exception e)
        {
            LogError(e);
        }
    }

    /// <summary>
    /// Jumps to a node and adopts the other client's transition count. The caller must have activated the node, or the transitions that wait for its
    /// end would pass at once.
    /// </summary>
    public void SetCurrentAction(NFAction action, int changeActionCount)
    {
        if (!Active) return;
        Trace($"[{Time.Now}]强制过渡 id:{action.id}({action.info?.className}), changeActionCount:{changeActionCount}");
        this.changeActionCount = changeActionCount;
        if (action == currentAction) return;
        LeaveFor(action);
        position.StartWays();
    }

    internal void Went(NFAction? from, NFAction to) => OnNodeChange?.Invoke(from, to);

    internal void WentWithin(ChildTreeAction child, NFAction from, NFAction to) =>
        OnTranslate?.Invoke(this, $"子树:{child.id} >>> {from.info?.className}:{from.id}--->{to.info?.className}:{to.id}");

    /// <summary>Logs an error with unit, tree and node. The fight goes on.</summary>
    public void LogError(Exception error)
    {
        var owner = unit.IsLive() ? $"单位:{unit.templateId}--{unit.id}{(unit.team is { } team ? $"\r\n阵营:{team.type}" : "")}" : "";
        var action = CurrentNFAction?.tree == this ? CurrentNFAction : currentAction;
        Log.Error($"{owner}\r\n行为树:{name}{(action is null ? "" : $"单位:{action.id}--{action.GetType().Name}")}\r\n{error}");
    }

    IEnumerator CheckLoop()
    {
        Trace($"\n[{Time.Now}]CheckLoop启动  1");
        changeActionCount = 0;
        while (NFFightSync.current is not { startCountdown: >= FirstFrame }) yield return null;
        Trace($"\n[{Time.Now}]CheckLoop启动  2");
        yield return null;
        while (true)
        {
            CheckOnce();
            yield return this;
        }
    }

    /// <summary>True once when the client has caught up with a fight under way.</summary>
    bool HasCaughtUp()
    {
        var quickly = ZUserData.instance is { isQuickly: true };
        if (quickly == lastCheckOnceQuickly) return false;
        lastCheckOnceQuickly = quickly;
        return !quickly;
    }

    /// <summary>Takes a transition, and every further one that passes at once.</summary>
    void Follow(NFTransition way)
    {
        object? para = null;
        for (var count = 1; ; count++)
        {
            if (NFFight.current is not { fightEnd: false })
            {
                Trace($"战斗结束,退出过渡循环");
                return;
            }
            if (count > MostSwitches) throw new QelException($"单位({unit.Name})的行为树({name})可能存在死循环!!!{name},{unit.Object.GetPath()}");
            if (!way.start.simpleTrans) para = way.actionPara;
            Trace($"切换节点,id:{currentAction?.id}({currentAction?.info?.className})=>id:{way.end.id}({way.end.info?.className}) "
                + $"参数:{(para is null ? "" : HashtableTool.ToJsonWithType(para, 0))} changeActionCount:{changeActionCount}");

            LeaveFor(way.end);
            changeActionCount++;
            if (currentAction == exit && !BeginAgain()) return;
            // Starting the node may end the tree or move it to another node.
            currentAction?.Arrive(para);
            position.StartWays(upToOpen: true);
            if (position.OpenWay() is not { } next) return;
            way = next;
        }
    }

    void LeaveFor(NFAction next)
    {
        currentAction?.MyStopForce();
        position.StopWays();
        Went(currentAction, next);
        position.Node = next;
    }

    /// <summary>Loops from the exit back to the entry; false when the tree runs only once.</summary>
    bool BeginAgain()
    {
        Trace($"执行到退出节点");
        Went(currentAction, entry);
        position.Node = entry;
        OnTreeTurnEnd?.Invoke(NFTreeTurnEndEvent.Create(unit, this));
        if (!info.runOnce) return true;
        StopChecks();
        position.Node = null;
        OnTreeEnd?.Invoke(NFTreeEndEvent.Create(unit, this));
        Trace($"该树只执行一次,退出循环");
        return false;
    }

    long ISleepWait.SpareTurns(float step) => needLog ? 0 : position.SpareTurns(step);

    void ISleepWait.Skip(long turns, float step) { }

    void Trace([InterpolatedStringHandlerArgument("")] TraceLine line)
    {
        if (needLog) FightLog.Log(logKey, line.ToString());
    }
}
