using System.Text.Json.Serialization;

namespace Keepfall.Game;

/// <summary>A group of equal monsters that come one after the other on one road.</summary>
public sealed class LevelConfig_PushEnemyData
{
    public const int AnyRoad = 6;

    /// <summary>The monster's row.</summary>
    public string nfServantID = "";

    public int count;

    /// <summary>Seconds between two of them.</summary>
    public float createInterval;

    /// <summary>0 to 2 name a road, 3 one of the lower two, 4 one of the upper two, 5 one of the outer two, 6 any.</summary>
    public int path;

    /// <summary>In a wave: seconds from its start to the first monster.</summary>
    public float delay;

    /// <summary>In a wave: of all groups with the same number one is sent. 0 is sent always.</summary>
    public int randomSelectZone;

    /// <summary>In a range: seconds before the first group, and between the groups.</summary>
    public float firstInterval, eachInterval;

    [JsonIgnore] public PushState state;

    /// <summary>It was drawn from the groups of its number.</summary>
    [JsonIgnore] public bool useThis;

    [JsonIgnore] public QelRoutine? qelRoutine;

    /// <summary>The road that <see cref="path"/> has led to.</summary>
    [JsonIgnore] public int _usePath;

    /// <summary>How often a road was chosen.</summary>
    [JsonIgnore] public int _resetPathCount;

    [JsonIgnore] public CastleCoreController.RoadType Road => (CastleCoreController.RoadType)_usePath;

    /// <summary>Stops the group and lets it come again.</summary>
    public void Rewind()
    {
        qelRoutine?.Stop();
        qelRoutine = null;
        state = PushState.Waiting;
        useThis = false;
    }
}
