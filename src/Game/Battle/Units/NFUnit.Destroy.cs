using System.Collections;

namespace Keepfall.Game;

/// <summary>
/// Destroying a unit. The owning client sends the event to both; the other client first lets its trees come as far as the owner's. After the death
/// trees and animations have finished, the unit returns to its pool.
/// </summary>
public partial class NFUnit
{
    /// <summary>
    /// Longest catch-up wait of a hero or castle part, in seconds. Short, so that whatever falls with it doesn't stay standing on this client.
    /// </summary>
    public const float LongestPartCatchUp = .5f;

    /// <summary>The same for other units whose age at their owner isn't known.</summary>
    const float LongestCatchUp = 30;

    /// <summary>Seconds by which a tree's transitions may come later here than at the owner, counted from the unit's start.</summary>
    const float TreeDelay = .2f;

    QelRoutine? closeCoro;

    /// <summary>True from <c>MyDestroy</c> to <c>TrueStop</c>.</summary>
    bool ending;

    /// <summary>The event that ends the unit, from its arrival to <c>TrueStop</c>.</summary>
    [RunTime] public NFDestroyEvent? tempDesEvent { get; protected set; }

    /// <summary>Raised on destruction, before the unit is hidden.</summary>
    public event QelEvent<NFDestroyEvent?>? OnMyDestroy;

    /// <summary>Raised at the final stop, when the pool may reuse the unit.</summary>
    public event QelEvent<NFDestroyEvent?>? OnTrueMyDestory;

    /// <summary>Destroys the unit on both clients. Does nothing on the non-owning client, unless <see cref="BothClientsDestroy"/>.</summary>
    /// <param name="ignoreSync">Destroys it locally, without sending anything.</param>
    public void MyDestroySync(NFDestroyEvent? msg, bool ignoreSync = false)
    {
        if (GetInfo() is not { destroyed: false }) return;
        if (ignoreSync)
        {
            CheckMyDestroy(msg);
            return;
        }
        if (IsMyClient())
        {
            foreach (var tree in actionTrees)
                if (tree.entry is not NFA_DestroyEntry && !HasNodeUnderWay(tree)) tree.MyStop();
        }
        else if (!BothClientsDestroy) return;
        if (NFFightSync.current is { } sync) sync.AddDestroySync(msg);
        else CheckMyDestroy(msg);
    }

    /// <summary>
    /// Whether one of its nodes has been sent, but not yet started here. The other client starts it in any case, and would be alone with the shot.
    /// </summary>
    static bool HasNodeUnderWay(NFActionTree tree)
    {
        foreach (var node in tree.actions.Values)
            if (node is NFActionSync { awaitsPacket: true }) return true;
        return false;
    }

    /// <summary>The non-owning client sends a destroy event too.</summary>
    protected virtual bool BothClientsDestroy => CanEnd;

    /// <summary>Destroys the unit on this client at once. If that is the owner's, the other one is told.</summary>
    public virtual void CheckMyDestroy(NFDestroyEvent? msg) => MyDestroy(msg);

    /// <inheritdoc cref="CheckMyDestroy"/>
    public virtual void MyDestroy(NFDestroyEvent? msg)
    {
        if (ending || !Active) return;
        ending = true;
        tempDesEvent = msg;
        // Where a script ends a unit on each client by itself, it may have stopped too early on the other one, and the unit would stay there.
        if (IsMyClient()) NFFightSync.current?.AddDestroySync(msg);
        GetInfo()!.sendDestroyed = true;
        mainTask?.Stop();
        Life.Run(Runner, MyDestroyTask(msg));
    }

    /// <summary>Ends a monster on this client. Its unit stops when its death animation is over.</summary>
    public void DieAtOnce()
    {
        if (!Active) return;
        tempDesEvent = null;
        RaiseMyDestroy(NFDestroyEvent.OfItself(this));
        MyStop();
    }

    public override void MyStop()
    {
        if (!Active) return;
        if (GetInfo() is { } record) record.destroyed = true;
        if (!ComponentDestroyed) ShowStop();
        if (ComponentDestroyed || !ending && !baseInfo.GetVal("isMonster", false))
        {
            StopTrees();
            TrueStop(isSelf: true);
            return;
        }
        List<NFActionTree> closing = [];
        foreach (var tree in actionTrees.ToArray())
        {
            // A transition that had already passed when the unit died is still taken.
            tree.CheckOnce();
            if (tree.DestroyPassed(baseCheck: true)) tree.MyStop();
            else closing.Add(tree);
        }
        var anims = PlayDestroyAnims();
        if (closing.Count + anims.Count == 0) TrueStop(isSelf: true);
        else
        {
            closeCoro?.Stop();
            closeCoro = Life.Run(Runner, WaitStop(closing, anims));
        }
    }

    /// <param name="isSelf">True for the final stop; false when the unit is about to be restarted.</param>
    public virtual void TrueStop(bool isSelf)
    {
        // Read before the stop, which unsubscribes the handlers tied to this lifetime.
        var gone = OnTrueMyDestory;
        base.MyStop();
        mainTask?.Stop();
        publicCooling = 0;
        if (!isSelf)
        {
            Hidden(null);
            StopTrees();
        }
        if (!ComponentDestroyed)
        {
            posInfos.Update(this, forced: false);
            Object.Active = false;
        }
        // The record keeps the unit's final values.
        if (isSelf && uInfo is { } record)
        {
            record.collecters = collecters;
            record.unit = null;
            posInfos = new();
        }
        info.Release();
        secVals.Clear();
        var msg = tempDesEvent;
        ending = false;
        tempDesEvent = null;
        // Last, because a handler may reuse the unit.
        if (isSelf) gone?.Invoke(msg);
    }

    protected void RaiseMyDestroy(NFDestroyEvent? msg) => TryRun(() => OnMyDestroy?.Invoke(msg));

    protected override void OnDestroy()
    {
        // Set first, so that MyStop skips the death effects.
        ComponentDestroyed = true;
        base.OnDestroy();
    }

    IEnumerator MyDestroyTask(NFDestroyEvent? msg)
    {
        var life = Life;
        StopSounds();
        var effect = msg?.from?.unit.Live()?.GetEffectFirst(NFResType.DestroyTarget, DEFAULT);
        if (this is NFRole { AwakeningBuff: { } awakening }) awakening.SetP("禁用觉醒", true);
        if (!IsMyClient() && msg is not null)
        {
            for (var waited = 0f; !HasCaughtUp(msg) && NFFightSync.current is not { IsEnding: true }; waited += QelFixedUpdateManager.deltaTime)
            {
                if (waited >= LongestPartCatchUp - QelFixedUpdateManager.deltaTime && (this is NFRole or NFStage || NFMap.IsStageID(id))) break;
                if (waited > LongestCatchUp && QelFixedUpdateManager.time - msg.times > LongestCatchUp) break;
                yield return null;
            }
        }

        TryRun(() => GetInfo()!.DestroyInit(msg));
        RaiseMyDestroy(msg);
        // A handler may have stopped the unit.
        if (!life.Alive) yield break;
        if (effect is not null) EffectManager.current?.CreateEffectNoRet(effect, GetInfo()!.heartPosition, System.Numerics.Quaternion.Identity);
        StopEffects();
        Hidden(msg);
        MyStop();
    }

    /// <summary>Whether each tree has reached the transition count in the owning client's destroy event, or has had its time.</summary>
    bool HasCaughtUp(NFDestroyEvent msg)
    {
        if (NFFightSync.current?.HoldsNodeOf(GetInfo()!) == true) return false;
        var counts = msg.treeRunCounts;
        for (var i = 0; i < counts.Count && i < actionTrees.Count; i++)
            if (actionTrees[i] is { ignoreDestroySyncCount: false } tree && tree.changeActionCount < counts[i] && !HadItsTime(tree, msg)) return false;
        if (counts.Count > actionTrees.Count)
        {
            var trees = HashtableTool.ToJson(actionTrees.Select(static tree => tree.name).ToArray(), 0);
            Log.Error($"actionTrees:{trees}\r\n{HashtableTool.ToJson(counts, 0)}\r\n---------------\r\n{GetInfo()} has fewer trees here than at its owner");
        }
        return true;
    }

    /// <summary>
    /// Whether a tree has run here for as long as at the owner. One that is still behind then won't catch up: it has taken another way, like those
    /// that look for a target or count the steps of a fall.
    /// </summary>
    bool HadItsTime(NFActionTree tree, NFDestroyEvent msg)
    {
        var now = QelFixedUpdateManager.time - TreeDelay;
        return now - GetInfo()!.createTime >= msg.age && now - msg.times >= tree.packetLag;
    }

    /// <summary>Waits for the death trees and animations, then stops the unit for good.</summary>
    IEnumerator WaitStop(List<NFActionTree> closing, List<NFDestoryAnim> anims)
    {
        while (GetStatusP<bool>(StatusType.STOPLOGIC) && GetSecVal<bool>(StatusKind.Of(StatusType.STOPLOGIC).Key, PostFix_Conver)?.Contains(true) == true)
            RemovePConver(StatusType.STOPLOGIC, true);
        var destroyTime = QelFixedUpdateManager.time;
        while (closing.Count + anims.Count > 0)
        {
            yield return null;
            // A routine that is started within a step has its first turn in that step, before the trees have had theirs.
            if (QelFixedUpdateManager.time == destroyTime) continue;
            for (var i = 0; i < closing.Count; i++)
            {
                if (!closing[i].DestroyPassed(baseCheck: false)) continue;
                closing[i].MyStop();
                closing.RemoveAt(i--);
            }
            anims.RemoveAll(static anim => !anim.IsLive() || anim.State != NFDestoryAnim.DestroyState.Destorying);
        }
        TrueStop(isSelf: true);
    }

    List<NFDestoryAnim> PlayDestroyAnims()
    {
        var anims = Object.FindAllBelow<NFDestoryAnim>();
        foreach (var anim in anims) TryRun(() => anim.Destroy(tempDesEvent));
        anims.RemoveAll(static anim => anim.State != NFDestoryAnim.DestroyState.Destorying);
        return anims;
    }

    /// <summary>Runs a callback; an exception is logged instead of thrown.</summary>
    void TryRun(Action callback)
    {
        try
        {
            callback();
        }
        catch (Exception e)
        {
            Log.Error(this, e);
        }
    }

    void StopTrees()
    {
        foreach (var tree in actionTrees.ToArray()) tree.MyStop();
    }

    protected static void StopTask(ref QelRoutine? routine)
    {
        routine?.Stop();
        routine = null;
    }
}
