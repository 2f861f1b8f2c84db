using System.Collections;

namespace Keepfall.Game;

/// <summary>Broken stages that can be repaired wait here, hidden, until something sets their repair property.</summary>
public sealed partial class NFTeam
{
    const string RepairState = "修复状态", RepairTime = "修复时间";

    public readonly LinkedList<NFUnitInfo> destroyStageList = [];
    readonly List<NFUnitInfo> repairing = [];
    QelRoutine? repairTask;

    /// <summary>A second call changes nothing: two routines would repair twice as fast.</summary>
    public void StartCheckStageRepair() => repairTask ??= NFFight.current!.StartQelTask(CheckStageRepairTask());

    IEnumerator CheckStageRepairTask()
    {
        while (true)
        {
            yield return null;
            BeginRepairs();
            for (var i = 0; i < repairing.Count; i++)
                if (repairing[i].unit.Live() is not NFStage stage || AdvanceRepair(stage)) repairing.RemoveAt(i--);
        }
    }

    void BeginRepairs()
    {
        var node = destroyStageList.First;
        while (node is not null)
        {
            var (record, next) = (node.Value, node.Next);
            if (record.unit.Live() is NFStage stage && stage.GetDefP(RepairState, false) && !repairing.Contains(record))
            {
                stage.repairMaxTime = stage.GetP<float>(RepairTime);
                stage.repairingTime = 0;
                repairing.Add(record);
                destroyStageList.Remove(node);
            }
            node = next;
        }
    }

    /// <summary>True when the stage is whole again.</summary>
    static bool AdvanceRepair(NFStage stage)
    {
        stage.repairingTime += QelFixedUpdateManager.deltaTime;
        if (stage.repairingTime <= stage.repairMaxTime) return false;
        stage.hp = stage.maxHp;
        stage.SetP(RepairState, false);
        stage.Show();
        stage.UpdateShow();
        // The table may have been refreshed while its shapes were off.
        stage.StageMoveChange();
        return true;
    }
}
