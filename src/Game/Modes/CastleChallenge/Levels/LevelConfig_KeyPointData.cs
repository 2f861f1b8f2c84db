namespace Keepfall.Game;

/// <summary>A wave.</summary>
public sealed class LevelConfig_KeyPointData
{
    public float timeRate;
    public List<LevelConfig_PushEnemyData> levelConfig_PushEnemyDatas = [];

    /// <summary>Without a mark on the timeline.</summary>
    public bool hidden;

    /// <summary>Its mark is a boss's.</summary>
    public bool isBoss;

    /// <summary>What the screen announces; may be empty.</summary>
    public string? tips;

    /// <summary>All its groups have been sent, or left out.</summary>
    public bool IsOver => levelConfig_PushEnemyDatas.TrueForAll(static group => group.state == PushState.Over);
}
