namespace Keepfall.Game;

/// <summary>What the player has reached in the castle challenge.</summary>
public sealed partial class ZUserData
{
    /// <summary>Stars by level.</summary>
    public readonly Dictionary<int, int> pveLevelStars = [];

    public int GetPVELevelStars(int level) => pveLevelStars.GetValueOrDefault(level);
}
