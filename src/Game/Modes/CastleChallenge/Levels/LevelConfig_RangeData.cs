namespace Keepfall.Game;

/// <summary>A group that is sent again and again during a part of the level.</summary>
public sealed class LevelConfig_RangeData
{
    public float startRate, endRate;
    public LevelConfig_PushEnemyData levelConfig_PushEnemyData = new();
}
