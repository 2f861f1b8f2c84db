namespace Keepfall.Game;

/// <summary>A monster's target, and how it looks for one.</summary>
public sealed class SelectEnemyComponent : TSComponent
{
    /// <param name="specialIdList">The only castle parts that count; empty for all.</param>
    public sealed record DetectionTargetPriority(DetectionPriorityType type, int[] specialIdList);

    public NFUnit currentUnit = null!;

    /// <summary>Null once that unit has gone.</summary>
    public NFUnit? targetUnit
    {
        get => target.Value;
        set => target = value?.Hold() ?? default;
    }

    public SelectEnemyStatusType statusType;

    /// <summary>Half the radius of the search.</summary>
    public float detectionRadius;

    /// <summary>Units a second.</summary>
    public float lockMoveSpeed;

    /// <summary>The cone in front of it in which it can attack: its whole angle, and half its radius.</summary>
    public float lockAngle, lockRadius;

    /// <summary>In radii of the cone: how far to the right of its target it goes, and how near it must come to that point.</summary>
    public float lockPosToRadiusOffset, lockPosToStopOffset;

    /// <summary>The target is in the cone.</summary>
    public bool lockTarget;

    /// <summary>Whom it looks for first.</summary>
    public readonly List<DetectionTargetPriority> DetectionTargetPriorityList = [];

    Held<NFUnit> target;

    public override void Load(TSEntity entity)
    {
        base.Load(entity);
        targetUnit = null;
        lockTarget = false;
        currentUnit = entity.Get<NFUnit>()!;
        statusType = SelectEnemyStatusType.Detection;
    }

    /// <param name="lockData">Radius of the search, radius and angle of the attack, speed, and the two offsets, separated by commas.</param>
    public void SetLockData(string lockData)
    {
        if (ZMethodTool.Split(lockData, ',', 0f) is not [var search, var reach, var angle, var speed, var beside, var stop])
            throw new FormatException($"a monster's search has six numbers, not \"{lockData}\"");
        (detectionRadius, lockRadius, lockAngle, lockMoveSpeed) = (search, reach, angle, speed);
        (lockPosToRadiusOffset, lockPosToStopOffset) = (beside, stop);
    }

    /// <param name="priorityStr">Ids of priorities, separated by commas.</param>
    public void SetPriorityData(string priorityStr)
    {
        DetectionTargetPriorityList.Clear();
        foreach (var id in ZMethodTool.Split(priorityStr, ',', 0))
        {
            if (GamePara.pveSelectEnemyCondition.TryGetValue(id, out var priority)) DetectionTargetPriorityList.Add(priority);
            else Log.Error($"错误的锁敌id {id}");
        }
    }
}
