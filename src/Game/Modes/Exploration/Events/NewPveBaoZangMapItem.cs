using System.Collections;

namespace Keepfall.Game;

/// <summary>The treasure as an object on the map, with the time until it is gone.</summary>
public sealed class NewPveBaoZangMapItem : Component
{
    public CountdownLabel timeText = null!;

    /// <param name="data">The server's record of the treasure.</param>
    public void Load(Hashtable data) => timeText.CountTo(GamePara.TimeStampToTime(data.GetVal("limit_time", 0L)));
}
