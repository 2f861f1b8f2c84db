namespace Keepfall.Game;

/// <summary>
/// The plan of a castle challenge level: its column "levelconfig", read from JSON. Times are in seconds of fight time, rates are shares of
/// <see cref="allTime"/>.
/// </summary>
public sealed class LevelConfigData
{
    public float allTime;

    /// <summary>Waves that start at a moment.</summary>
    public List<LevelConfig_KeyPointData> keyPointDatas = [];

    /// <summary>Stragglers that keep coming for a while.</summary>
    public List<LevelConfig_RangeData> rangeDatas = [];

    public List<SceneItem> sceneItems = [];

    /// <summary>What each star asks for.</summary>
    public List<LevelCondition> levelConditions = [];

    /// <summary>Endless levels: the time to which the clock jumps back after the last wave.</summary>
    public float endLessCycleTime;
}
