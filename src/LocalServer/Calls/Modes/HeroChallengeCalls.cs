/*
 * Lists the hero challenges and levels that are open to a player, and passes wins on to
 * HeroChallenge, which decides the prizes.
 */
namespace Keepfall.LocalServer;

static class HeroChallengeCalls
{
    [Call]
    static object GetChallengeInfo(Player player)
    {
        const int Unpaid = 0, Paid = 2;
        var mode = player.Get<HeroChallenge>();
        return new
        {
            big = mode.OpenChallenges.Select(static row => row.Id).ToArray(),
            small = mode.OpenLevels.Select(level => new { level, prize = mode.Passed.Contains(level) ? Paid : Unpaid }).ToArray(),
        };
    }

    /// <param name="won">Only wins are reported.</param>
    [Call]
    static Hashtable? ChallengIsEnd(Player player, int hero, int level, int won)
    {
        Refuse.Unless(won == 1, "只有胜利才有奖励");
        // If Win gives null, the answer is null too, not an empty table.
        return player.Get<HeroChallenge>().Win(hero, level)?.ToTable();
    }
}
