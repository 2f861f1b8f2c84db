/*
 * Holds a team side that each reset returns to the configured teamType.
 */
namespace Keepfall.Game;

public sealed class NFCL_CustomTeamType : CustomValue<TeamType>
{
    [NFParam] public TeamType teamType;

    protected override TeamType Initial => teamType;
}
