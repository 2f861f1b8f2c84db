namespace Keepfall.Game;

/// <summary>A side and its units.</summary>
public sealed class NFTeam
{
    public TeamType type;
}
