using System.Collections;
using static Keepfall.Game.RedPointModuleType;

namespace Keepfall.Game;

/// <summary>The hero challenges.</summary>
public sealed partial class ZUserData
{
    Hashtable? challengesData;
    List<Hashtable> wonChallengeLevels = [];

    public List<int> unLockChanllengesIds { get; private set; } = [];

    /// <summary>"big" lists the unlocked challenges, "small" the won levels with "level" and "prize", which is 2 after the prize was claimed.</summary>
    public Hashtable? GetChallengesData(bool canNull = false) => Fetched(challengesData, canNull);

    /// <param name="callback">Also runs after a failure.</param>
    public QelRequest FlushAllChallenges(Action? callback = null) => WhenDone(Load("GetChallengeInfo", data =>
    {
        var record = Record(data);
        var (unlocked, won) = (Numbers(record["big"]), Rows(record["small"]));
        unLockChanllengesIds = unlocked;
        wonChallengeLevels = won;
        challengesData = record;
        CheckDot(英雄挑战红点);
    }), _ => callback?.Invoke());

    /// <param name="callback">Gets the result code, and the prizes of a level that pays.</param>
    public void ReportChallengeWin(int hero, int level, Action<int, Hashtable?> callback) => ZServer.instance?.Call("ChallengIsEnd", (code, prizes) =>
    {
        if (code == 0) FlushAllChallenges();
        callback(code, prizes as Hashtable);
    }, hero, level, 1);

    public bool ChallengeHeroIsUnlock(int levelId) => unLockChanllengesIds.Contains(levelId);

    public bool GetHeroChallengeRed() => challengesData is not null && GamePara.bigChallengeConfig.Values.Any(HasChallengePrize);

    public bool GetHeroChallengeRed(int roleId) =>
        GamePara.bigChallengeConfig.Values.FirstOrDefault(row => row.GetVal("role_id", 0) == roleId) is { } challenge && HasChallengePrize(challenge);

    bool HasChallengePrize(Hashtable challenge)
    {
        if (!ChallengeHeroIsUnlock(challenge.GetVal("id", 0))) return false;
        var levels = Ints(challenge, "levels", '|');
        return wonChallengeLevels.Exists(won => levels.Contains(won.GetVal("level", 0)) && won.GetVal("prize", 0) != Taken);
    }
}
