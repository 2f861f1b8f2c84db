using System.Collections;

namespace Keepfall.Game;

public sealed partial class ZUserData
{
    /// <summary>A treasure hunt. Some prizes come for certain after their number of draws; the one that takes longest ends a round.</summary>
    public sealed class CollectPrizeData
    {
        public readonly Hashtable bigPrizeData;
        public readonly List<Hashtable> _smallPrizeDatas;
        public readonly int maxRoundCount;

        public CollectPrizeData(IEnumerable<Hashtable> rows)
        {
            Hashtable[] sorted = [.. rows.OrderBy(row => row.GetVal("special", 0))];
            (_smallPrizeDatas, bigPrizeData) = ([.. sorted[..^1]], sorted[^1]);
            maxRoundCount = bigPrizeData.GetVal("special", 0);
        }
    }
}
