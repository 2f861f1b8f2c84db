/*
 * Listens to the team of the tree's unit for landing state changes. Concerns keeps those with the
 * wanted state, a live unit and the wanted side, and Write then stores that unit.
 */
namespace Keepfall.Game;

/// <summary>A unit lands on the ground or leaves it.</summary>
public sealed class NFT_OnStandLandState : QueueTrigger<NFTeam, NFStandLandStateEvent>
{
    /// <summary>
    /// The names mean own side and enemy side; any other value accepts both.
    /// </summary>
    public enum CheckTeamType
    {
        我方阵营,
        敌方阵营,
    }

    [NFParam] public NFStandLandStateEvent.StateType StateType;
    [NFParam] public CheckTeamType checkTeamType;
    [NFReads<bool>] public string? startClearList;
    [NFWrites<NFUnitInfo>] public string? standUnit;

    protected override string? ForgetName => startClearList;

    protected override NFTeam? FindSource() => unit.team;

    /// <summary>
    /// The state and liveness tests run first, so the team is read only from a live unit. Sides are
    /// compared by team type: for the enemy side, a unit without a team passes too as long as the
    /// tree's unit has one.
    /// </summary>
    protected override bool Concerns(NFStandLandStateEvent state) =>
        state.stateType == StateType && state.standUnitInfo is { destroyed: false } info && info.unit.Live() is { } stands && checkTeamType switch
        {
            CheckTeamType.我方阵营 => stands.team?.type == unit.team?.type,
            CheckTeamType.敌方阵营 => stands.team?.type != unit.team?.type,
            _ => true,
        };

    protected override void Write(NFStandLandStateEvent state) => SetDataToBBTree(standUnit, state.standUnitInfo);

    protected override void Listen(NFTeam source) => source.OnStandLandState += Handler;

    protected override void Unlisten(NFTeam source) => source.OnStandLandState -= Handler;
}
