using System.Collections;

namespace Keepfall.Game;

/// <summary>The countdowns to the guaranteed prizes of the treasure hunt.</summary>
public sealed partial class ZUserData
{
    /// <summary>A pool. A guaranteed prize comes after every "special" draws. The one with the highest number is the big prize, which ends a round.</summary>
    public sealed class CollectPrizeData
    {
        public readonly Hashtable bigPrizeData;

        /// <summary>Copies of the rows of the other guaranteed prizes. "leaveAwardCount" is the number of draws until each.</summary>
        public readonly List<Hashtable> _smallPrizeDatas;

        public readonly int maxRoundCount;

        public CollectPrizeData(IEnumerable<Hashtable> rows)
        {
            var sorted = Sorted(rows, "special");
            bigPrizeData = sorted[^1];
            _smallPrizeDatas = sorted[..^1].ConvertAll(static row => new Hashtable(row));
            maxRoundCount = Period(bigPrizeData);
        }

        /// <summary>The next small prize, or null if the pool has none.</summary>
        public Hashtable? currentSmallPrizeData { get; private set; }

        public int leaveBigAwardCount { get; private set; }
        public int leaveSmallAwardCount => Countdown(currentSmallPrizeData);

        public void SetCurrentData(Hashtable state)
        {
            leaveBigAwardCount = state.GetVal("left_num", 0);
            SetSmallPrizeData();
        }

        public void SubLeaveAwardCount(int draws)
        {
            leaveBigAwardCount -= draws;
            while (leaveBigAwardCount < 1) leaveBigAwardCount += maxRoundCount;
            SetSmallPrizeData();
        }

        static int Period(Hashtable prize) => Math.Max(1, prize.GetVal("special", 0));

        static int Countdown(Hashtable? prize) => prize.GetVal("leaveAwardCount", 0);

        void SetSmallPrizeData()
        {
            foreach (var prize in _smallPrizeDatas)
            {
                var period = Period(prize);
                var left = period - (maxRoundCount - leaveBigAwardCount) % period;
                // If both prizes would come with the same draw, only the big one does.
                prize["leaveAwardCount"] = left == leaveBigAwardCount ? left + period : left;
            }
            currentSmallPrizeData = _smallPrizeDatas.MinBy(static prize => (Countdown(prize), -Period(prize)));
        }
    }
}
