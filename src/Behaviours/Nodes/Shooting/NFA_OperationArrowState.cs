/*
 * Turns the chosen operation into a call on the projectile's NFActionMount_ArrowState, whose
 * answer to a new state is written as the result. Run has three paths: the two 受 operations act on
 * the state that is there, 清理状态 resets it, and the others set the one that NewState names.
 * Resetting and setting need both the projectile and the causing unit, and do nothing to the
 * projectile when either is missing.
 */
namespace Keepfall.Game;

/// <summary>Gives a projectile a fire or ice state, or takes it away.</summary>
public sealed class NFA_OperationArrowState : NFInstantAction
{
    public enum Operation
    {
        清理状态 = 0,
        设置火焰状态_火盆 = 1,
        设置寒冰状态_冰盆 = 2,
        设置火焰状态_火墙 = 3,
        设置寒冰状态_冰墙 = 4,
        设置寒冰状态_冰箭 = 6,
        设置火焰状态_龙族之力 = 7,
        设置火焰状态_PVE火墙 = 9,
        设置寒冰状态_PVE冰墙 = 10,
        设置寒冰状态_寒冰法阵 = 11,
        受火焰影响 = 50,
        受寒冰影响 = 51,
    }

    [NFParam] public Operation operation;

    /// <summary>The projectile.</summary>
    [NFReads<NFUnitInfo>(Needed = true)] public string operationInfo = "";

    /// <summary>The unit that causes the state. Only 受火焰影响 and 受寒冰影响 work without it.</summary>
    [NFReads<NFUnitInfo>] public string? addStateInfo;

    [NFParam(NFIDType.Effect)] public string inEffectName = "";

    /// <summary>Whether the projectile took the state.</summary>
    [NFWrites<bool>] public string? outAddResult;

    /// <summary>
    /// Null for 清理状态 and the two 受 operations, which Run handles itself. An operation added without
    /// a case here would be ignored by Run.
    /// </summary>
    NFActionMount_ArrowState.ArrowState? NewState => operation switch
    {
        Operation.设置火焰状态_火盆 => NFActionMount_ArrowState.ArrowState.燃烧_火盆,
        Operation.设置寒冰状态_冰盆 => NFActionMount_ArrowState.ArrowState.寒冰_冰盆,
        Operation.设置火焰状态_火墙 => NFActionMount_ArrowState.ArrowState.燃烧_火墙,
        Operation.设置寒冰状态_冰墙 => NFActionMount_ArrowState.ArrowState.寒冰_冰墙,
        Operation.设置寒冰状态_冰箭 => NFActionMount_ArrowState.ArrowState.寒冰_冰箭,
        Operation.设置火焰状态_龙族之力 => NFActionMount_ArrowState.ArrowState.燃烧_巨龙之力,
        Operation.设置火焰状态_PVE火墙 => NFActionMount_ArrowState.ArrowState.燃烧_PVE火墙,
        Operation.设置寒冰状态_PVE冰墙 => NFActionMount_ArrowState.ArrowState.寒冰_PVE冰墙,
        Operation.设置寒冰状态_寒冰法阵 => NFActionMount_ArrowState.ArrowState.寒冰_寒冰法阵,
        _ => null,
    };

    protected override void Run(object? arg)
    {
        // A unit that isn't an NFArrow, or has no such mount, counts as a missing projectile.
        var element = (StandingUnitAt(operationInfo) as NFArrow)?.Get<NFActionMount_ArrowState>();
        if (operation is Operation.受火焰影响 or Operation.受寒冰影响) element?.AffectedAndClearState(operation == Operation.受火焰影响 ? -1 : 1);
        else if (element is null || StandingUnitAt(addStateInfo) is not { } cause)
        {
            // The enum's numbers matter here: set operations up to 6 report false, while those
            // from 设置火焰状态_龙族之力 (7) on write nothing, so the name keeps its earlier value.
            if (NewState is not null && operation <= Operation.设置寒冰状态_冰箭) Write(outAddResult, false);
        }
        else if (operation == Operation.清理状态) element.SetDefaultState();
        else if (NewState is { } state) Write(outAddResult, element.SetNewState(state, cause.GetInfo()!, inEffectName));
    }
}
