/*
 * Copies the team from a unit's record into a variable; without a record it logs a warning and
 * leaves the variable as it was.
 */
namespace Keepfall.Game;

public sealed class NFA_GetUnitTeamType : NFInstantAction
{
    [NFReads<NFUnitInfo>(Needed = true)] public string? nfUnitName;
    [NFWrites<TeamType>(Needed = true)] public string? unitTeamType;

    protected override void Run(object? arg)
    {
        if (Read<NFUnitInfo>(nfUnitName) is { } record) Write(unitTeamType, record.teamType);
        else Log.Warning($"(NFA_GetUnitTeamType)指定单位是空,无法获取队伍unit:{unit.templateId}->tree:{tree.name}->id:{id}\r\n");
    }
}
