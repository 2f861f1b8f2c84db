using System.Text.Json.Serialization;

namespace Keepfall.Game;

/// <summary>A portal or a rush drum on a road, which works from time to time.</summary>
public sealed class SceneItem
{
    public const int Portal = 0, SpeedZone = 1;

    /// <summary>Its place between the left and the right end of the roads.</summary>
    public float rateX;

    /// <summary>0 the lower road, 1 the middle one, else the upper one.</summary>
    public int roadPath;

    public int type;

    /// <summary>Seconds before it first works, for which it works, and for which it rests.</summary>
    public float startTime, stayTime, cdTime;

    [JsonIgnore] public ItemState state;

    /// <summary>Seconds that it has rested.</summary>
    [JsonIgnore] public float currentCDTime;

    [JsonIgnore] public NFServant? currentServant;
    [JsonIgnore] public ICastleCoreSceneItem? castleCoreSceneItem;

    [JsonIgnore]
    public CastleCoreController.RoadType Road => roadPath switch
    {
        0 => CastleCoreController.RoadType.下路,
        1 => CastleCoreController.RoadType.中路,
        _ => CastleCoreController.RoadType.上路,
    };

    public enum ItemState
    {
        New,
        On,
        Resting,
    }
}
