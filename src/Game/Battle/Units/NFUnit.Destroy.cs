using System.Collections;

namespace Keepfall.Game;

/// <summary>
/// How a unit ends. The client that decides for it tells both; each destroys it, the other one once its trees have come as far. What plays
/// its end is waited for, then a pool may have it again.
/// </summary>
public partial class NFUnit
{
    /// <summary>Seconds that a hero or a castle part waits for its trees: what falls with it must not stand on here.</summary>
    public const float LongestPartCatchUp = .5f;

    const float LongestCatchUp = 30;

    QelRoutine? closeCoro;

    /// <summary>It is being destroyed.</summary>
    bool ending;

    /// <summary>What destroys it, from then to its final stop.</summary>
    [RunTime] public NFDestroyEvent? tempDesEvent { get; private set; }

    /// <summary>It is destroyed, but still to be seen.</summary>
    public event QelEvent<NFDestroyEvent?>? OnMyDestroy;

    /// <summary>It is gone; a pool may have it again.</summary>
    public event QelEvent<NFDestroyEvent?>? OnTrueMyDestory;

    /// <summary>Destroys it on both clients; does nothing on the one that doesn't decide for it.</summary>
    /// <param name="ignoreSync">Both know already.</param>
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
                if (tree.entry is not NFA_DestroyEntry) tree.MyStop();
        }
        else if (!BothClientsDestroy) return;
        if (NFFightSync.current is { } sync) sync.AddDestroySync(msg);
        else CheckMyDestroy(msg);
    }

    /// <summary>The client that doesn't decide for it sends a destroy record too.</summary>
    protected virtual bool BothClientsDestroy => false;

    /// <summary>Destroys it here.</summary>
    public virtual void CheckMyDestroy(NFDestroyEvent? msg) => MyDestroy(msg);

    /// <inheritdoc cref="CheckMyDestroy"/>
    public virtual void MyDestroy(NFDestroyEvent? msg)
    {
        if (ending || !Active) return;
        (ending, tempDesEvent) = (true, msg);
        GetInfo()!.sendDestroyed = true;
        mainTask?.Stop();
        Life.Run(Runner, MyDestroyTask(msg));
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
            // What it was about to do when its unit died still happens.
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

    /// <param name="isSelf">Its life ends; else it is only stopped to be started again at once.</param>
    public virtual void TrueStop(bool isSelf)
    {
        // Handlers that leave with this life still hear of its end.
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
        // The record keeps what the unit was in the end.
        if (isSelf && uInfo is { } record) (record.collecters, record.unit, posInfos) = (collecters, null, new());
        info.Release();
        secVals.Clear();
        var msg = tempDesEvent;
        (ending, tempDesEvent) = (false, null);
        // Last: whoever hears of it may use the unit again.
        if (isSelf) gone?.Invoke(msg);
    }

    protected void RaiseMyDestroy(NFDestroyEvent? msg) => Tell(() => OnMyDestroy?.Invoke(msg));

    protected override void OnDestroy()
    {
        // Nothing is left that its end could be played with.
        ComponentDestroyed = true;
        base.OnDestroy();
    }

    IEnumerator MyDestroyTask(NFDestroyEvent? msg)
    {
        var life = Life;
        StopSounds();
        var effect = msg?.from?.unit.Live()?.GetEffectFirst(NFResType.DestroyTarget, DEFAULT);
        if (this is NFRole && GetInfo()!.nowBuffs.Find(static buff => buff.templateId == "BF_00000")?.unit.Live() is { } awakening) awakening.SetP("禁用觉醒", true);
        if (!IsMyClient() && msg is not null)
        {
            for (var waited = 0f; !HasCaughtUp(msg) && NFFightSync.current is not { IsEnding: true }; waited += QelFixedUpdateManager.deltaTime)
            {
                if (waited >= LongestPartCatchUp - QelFixedUpdateManager.deltaTime && (this is NFRole or NFStage || NFMap.IsStageID(id))) break;
                if (waited > LongestCatchUp && QelFixedUpdateManager.time - msg.times > LongestCatchUp) break;
                yield return null;
            }
        }

        Tell(() => GetInfo()!.DestroyInit(msg));
        RaiseMyDestroy(msg);
        // A handler may have stopped the unit.
        if (!life.Alive) yield break;
        if (effect is not null) EffectManager.current?.CreateEffectNoRet(effect, GetInfo()!.heartPosition, System.Numerics.Quaternion.Identity);
        StopEffects();
        Hidden(msg);
        MyStop();
    }

    /// <summary>Whether its trees have come as far as those of the client that has destroyed it.</summary>
    bool HasCaughtUp(NFDestroyEvent msg)
    {
        var counts = msg.treeRunCounts;
        for (var i = 0; i < counts.Count && i < actionTrees.Count; i++)
            if (actionTrees[i] is { ignoreDestroySyncCount: false } tree && tree.changeActionCount < counts[i]) return false;
        if (counts.Count > actionTrees.Count)
            Log.Error($"actionTrees:{Json(actionTrees.ConvertAll(static tree => tree.name))}\r\n{Json(counts)}\r\n---------------\r\n{GetInfo()} has fewer trees here");
        return true;
    }

    /// <summary>Waits for all that plays its end.</summary>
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
        foreach (var anim in anims) Tell(() => anim.Destroy(tempDesEvent));
        anims.RemoveAll(static anim => anim.State != NFDestoryAnim.DestroyState.Destorying);
        return anims;
    }

    /// <summary>Lets others do their part; their errors don't hold up the unit.</summary>
    void Tell(Action others)
    {
        try
        {
            others();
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
