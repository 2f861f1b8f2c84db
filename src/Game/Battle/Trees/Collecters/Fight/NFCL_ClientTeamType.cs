namespace Keepfall.Game;

/// <summary>The local player's side; left for spectators.</summary>
public sealed class NFCL_ClientTeamType : NFCollecterRead<TeamType>
{
    public static TeamType Current => NFController.current?.role.Live()?.team?.type ?? TeamType.Left;

    public override TeamType GetVal() => Current;
}
