namespace Keepfall.Game;

/// <summary>Marks a point of the lantern genie's stage.</summary>
public sealed class PVEEnemy45160Flag : Component
{
    public enum FlagType
    {
        /// <summary>Where it appears.</summary>
        Create,

        /// <summary>Where it dashes.</summary>
        Move,
    }

    public FlagType flagType;
}
