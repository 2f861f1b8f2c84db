using System.Collections;

namespace Keepfall.Game;

/// <summary>A level of a hero's challenge.</summary>
/// <param name="number">Its place in the challenge, from 1.</param>
/// <param name="clientLevelData">Its row of "challenge_levels".</param>
/// <param name="serverLevelData">The server's record; null while the level is closed.</param>
public sealed record ChallengeLevelData(ChallengeHeroData hero, int number, Hashtable clientLevelData, Hashtable? serverLevelData)
{
    const int Passed = 2, HeroDigits = 6;

    public bool IsPassed => serverLevelData is not null && IsPassedRecord(serverLevelData);

    public static bool IsPassedRecord(Hashtable record) => record.GetVal("prize", 0) == Passed;

    /// <summary>The hero with whom a level is fought: "depend" begins with his id.</summary>
    public static int HeroOf(Hashtable level) => int.Parse(level.GetVal("depend", "").AsSpan(0, HeroDigits));

    /// <summary>What the first win pays.</summary>
    public List<Prize> Prizes()
    {
        var reward = clientLevelData.GetVal("reward", "");
        return Prize.StrToPrizeList(reward.StartsWith("0,", StringComparison.Ordinal) ? GamePara.GetZeroPrize(reward) : reward);
    }
}
