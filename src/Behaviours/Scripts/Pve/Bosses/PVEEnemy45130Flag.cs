namespace Keepfall.Game;

/// <summary>Marks a point of the mirage fox's stage.</summary>
public sealed class PVEEnemy45130Flag : Component
{
    public enum FlagType
    {
        /// <summary>Where a shade appears.</summary>
        Create,

        /// <summary>Where the fox jumps.</summary>
        Move,
    }

    public FlagType flagType;
}
