namespace Keepfall.Game;

/// <summary>The side of the player at this client. Who only looks on sees the fight from the left.</summary>
public sealed class NFCL_ClientTeamType : NFCollecterRead<TeamType>
{
    public static TeamType Current => NFController.current?.role.Live()?.team?.type ?? TeamType.Left;

    public override TeamType GetVal() => Current;
}
