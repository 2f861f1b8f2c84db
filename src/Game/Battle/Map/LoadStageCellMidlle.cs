namespace Keepfall.Game;

/// <summary>A stage cell of the middle side.</summary>
public sealed class LoadStageCellMidlle : LoadStageCell
{
    /// <summary>The left and the right side can stand on it too.</summary>
    public bool addToOtherTeam;
}
