namespace Keepfall.Game;

public enum SelectEnemyStatusType
{
    /// <summary>It looks for a target.</summary>
    Detection,

    /// <summary>It goes for its target.</summary>
    Lock,
    Attack,
    Dead,
}
