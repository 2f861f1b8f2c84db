using System.Collections;
using static Keepfall.Game.NFStorageStateEvent.StorageStateType;
using static Keepfall.Game.NFUnit.StatusType;

namespace Keepfall.Game;

/// <summary>The skills that are being charged. A charging unit stands still, makes no normal attack and shows a bar that fills.</summary>
public sealed class NFStorage : QelSingleton<NFStorage>
{
    const int BarLayer = 20;
    const string BarName = "蓄力条";

    /// <summary>Raised when any unit's charge begins, becomes full or ends.</summary>
    public QelEvent<NFStorageStateEvent>? OnStorage;

    readonly Dictionary<NFUnitInfo, QelRoutine?> processTaskDic = [];

    public bool HasStorage(NFUnitInfo? record) => record?.unit is not null && processTaskDic.ContainsKey(record);

    /// <summary>Sends a charge event to both clients, or applies one.</summary>
    /// <param name="isSync">It comes from the fight sync.</param>
    public void StorageEvent(NFStorageStateEvent e, bool isSync = false)
    {
        if (NFFightSync.current is not { } sync) return;
        if (!isSync && NFFight.current is { fightType: not GamePara.FIGHT_TYPE_SIMPLE_PVE })
        {
            sync.AddStoargeEvent(e);
            return;
        }
        OnStorage?.Invoke(e);
        if (e.stateType == Max || e.storageUnit is not { } record) return;
        CloseTask(record);
        if (record.unit.Live() is not { } unit) return;
        unit.showStorage = e.stateType == Begin;
        if (e.stateType != Begin) return;
        processTaskDic[record] = unit.Life.Run(this, ProcessTask(e, unit));
        unit.AddPConver(CANTATTACK, true);
        unit.AddPConver(ISSELFHOLD, true);
    }

    /// <summary>Ends a unit's charge, if it has one.</summary>
    public void CloseTask(NFUnitInfo record)
    {
        if (!processTaskDic.Remove(record, out var task)) return;
        task?.Stop();
        record.unit.Live()?.RemovePConver(CANTATTACK, true);
        record.unit.Live()?.RemovePConver(ISSELFHOLD, true);
    }

    /// <summary>On the fight clock, so that the charge is full in the same step at any frame rate.</summary>
    IEnumerator ProcessTask(NFStorageStateEvent e, NFUnit unit)
    {
        var startTime = QelFixedUpdateManager.time;
        var charged = 0f;
        var full = false;
        if (unit.Object.FindBelow<NFProgressBarManager>() is { } bars)
        {
            bars.Remove(BarLayer, BarName);
            bars.Add(BarLayer, ProgressBarType.英雄自定义颜色条, BarName, () => e.maxStorageTime, () => charged, () => unit.showStorage);
        }
        Predicate<NFSkillInfo> isCharged = skill => skill.id == e.skillID;
        while (true)
        {
            yield return null;
            if (e.pause) continue;
            charged = QelFixedUpdateManager.time - startTime;
            if (!full && charged >= e.maxStorageTime)
            {
                full = true;
                StorageEvent(e.Clone().ChangeType(Max));
            }
            if (unit.skillInfos.Exists(isCharged) || !e.storageUnit!.IsMyClient()) continue;
            StorageEvent(e.Clone().ChangeType(Cancel));
            unit.showStorage = false;
            yield break;
        }
    }
}
