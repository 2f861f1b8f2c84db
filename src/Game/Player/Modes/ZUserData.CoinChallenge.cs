using System.Collections;

namespace Keepfall.Game;

/// <summary>The coin challenge.</summary>
public sealed partial class ZUserData
{
    Hashtable? _coinChallengeData;

    /// <summary>"fight_max_level" is the highest unlocked difficulty, "fight_num" the number of attempts left.</summary>
    public Hashtable? GetCoinChallengeData(bool canNull = false) => _coinChallengeData;

    public QelRequest FlushCoinChallengeData(Action? callback = null, bool mask = true) =>
        Load("GetCoinFightInfo", data => _coinChallengeData = Record(data), callback, mask);

    /// <summary>Reports a fight or a sweep, which uses an attempt. A win at the highest difficulty unlocks the next.</summary>
    /// <param name="callback">Gets the prize table.</param>
    public QelRequest GetCoinChallengeReward(
        CoinChallengeWidget.CoinChallengeDiffculty difficulty, bool won, int hp, bool swept, int time, Action<Hashtable?>? callback) =>
        Ask("GetCoinFightPrize", [(int)difficulty, Flag(won), hp, Flag(swept), time], RecordOrNone, prizes =>
        {
            if (_coinChallengeData is { } record)
            {
                if (won && (int)difficulty == record.GetVal("fight_max_level", 0)) record["fight_max_level"] = (int)difficulty + 1;
                record["fight_num"] = Math.Max(0, record.GetVal("fight_num", 0) - 1);
            }
            callback?.Invoke(prizes);
        });
}
