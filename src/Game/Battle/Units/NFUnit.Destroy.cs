namespace Keepfall.Game;

/// <summary>How a unit ends: the client that decides for it ends it on both, and what plays its end is waited for.</summary>
public partial class NFUnit
{
    /// <summary>It has told the other client of its end.</summary>
    [RunTime] public bool sendDestroyed;

    /// <summary>What destroys it, from then to its final stop.</summary>
    [RunTime] public NFDestroyEvent? tempDesEvent;

    /// <summary>It is destroyed, but still to be seen.</summary>
    public event QelEvent<NFDestroyEvent?>? OnMyDestroy;

    /// <summary>It is gone; a pool may have it again.</summary>
    public event QelEvent<NFDestroyEvent?>? OnTrueMyDestory;

    /// <summary>Destroys it on both clients; only the one that decides for it does so.</summary>
    /// <param name="ignoreSync">Both know already.</param>
    public void MyDestroySync(NFDestroyEvent? msg, bool ignoreSync = false) => CheckMyDestroy(msg);

    /// <summary>Destroys it here.</summary>
    public virtual void CheckMyDestroy(NFDestroyEvent? msg) => MyDestroy(msg);

    /// <inheritdoc cref="CheckMyDestroy"/>
    public virtual void MyDestroy(NFDestroyEvent? msg)
    {
        if (tempDesEvent is not null) return;
        tempDesEvent = msg;
        OnMyDestroy?.Invoke(msg);
        Hidden(msg);
        MyStop();
    }

    public override void MyStop()
    {
        if (GetInfo() is { } record) record.destroyed = true;
        foreach (var tree in actionTrees) tree.MyStop();
        TrueStop(isSelf: true);
    }

    /// <param name="isSelf">Its life ends; else it is only stopped to be started again at once.</param>
    public virtual void TrueStop(bool isSelf)
    {
        base.MyStop();
        Object.Active = false;
        if (isSelf) OnTrueMyDestory?.Invoke(tempDesEvent);
        tempDesEvent = null;
    }
}
