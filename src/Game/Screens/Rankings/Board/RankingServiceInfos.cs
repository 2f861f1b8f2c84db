using System.Collections;

namespace Keepfall.Game;

/// <summary>What was loaded of a ranking with one filter.</summary>
public sealed class RankingServiceInfos
{
    /// <summary>Null until something was loaded.</summary>
    public Hashtable? SelfRankInfo { get; set; }

    /// <summary>By place, from the first.</summary>
    public List<Hashtable> RankingInfos { get; } = [];

    /// <summary>The last page was full, so there may be more.</summary>
    public bool HasMore { get; set; }

    /// <summary>When the player left the list, and how far it was scrolled.</summary>
    public DateTime EndTime { get; set; }
    public float CurrentDragPosition { get; set; }
}
