namespace Keepfall.Game;

/// <summary>Reads the side of the player at this client.</summary>
public sealed class NFA_GetClientTeamType : NFInstantAction
{
    [NFWrites<TeamType>] public string? clientTeamType;

    protected override void Run(object? arg) => Write(clientTeamType, NFCL_ClientTeamType.Current);
}
