/*
 * Plays hero challenge levels through the server's calls and checks which are open, what a win
 * pays and what is refused. Each test reports results with ChallengIsEnd and compares the state as
 * the text that Info builds from GetChallengeInfo. The server clock has to be moved on between
 * wins, as a level reported again at once is refused.
 */
using System.Collections;
using Keepfall.LocalServer;

namespace Keepfall.Game.Tests;

public sealed class HeroChallengeCallTests : ServerTest
{
    const int Archer = 100005, Smith = 100001;

    [Fact]
    public void Levels_open_one_after_the_other_and_each_pays_once()
    {
        var ann = LogIn();
        Assert.Equal("4: 100005031,0", Info(ann));
        var coins = ann.Count(ItemId.Coin);
        ann.Refused("ChallengIsEnd", Archer, 100005001, 1);
        Assert.NotNull(ann.Call("ChallengIsEnd", Archer, 100005031, 1));
        // The answer was lost, then the level is played again.
        ann.Resend();
        // No time has passed since the win, so the repeat is refused; a minute later it is
        // accepted but answers null.
        ann.Refused("ChallengIsEnd", Archer, 100005031, 1);
        Server.Skip(TimeSpan.FromMinutes(1));
        Assert.Null(ann.Call("ChallengIsEnd", Archer, 100005031, 1));
        // The balance spans the win, the resent request and the replay, so 400 is the sum of all
        // three.
        Assert.Equal(coins + 400, ann.Count(ItemId.Coin));
        Assert.Equal("4: 100005031,2 100005001,0", Info(ann));

        var skillFragments = ann.Count(2020010);
        foreach (var level in (int[])[100005001, 100005903])
        {
            Server.Skip(TimeSpan.FromMinutes(1));
            ann.Call("ChallengIsEnd", Archer, level, 1);
        }
        Assert.Equal(10, ann.Count(2020010) - skillFragments);
        Assert.Equal("4: 100005031,2 100005001,2 100005903,2", Info(ann));
    }

    [Fact]
    public void Only_wins_in_levels_of_owned_heroes_count()
    {
        var ann = LogIn();
        ann.Refused("ChallengIsEnd", Smith, 100001021, 1);
        ann.Refused("ChallengIsEnd", Smith, 100005031, 1);
        ann.Refused("ChallengIsEnd", Archer, 1, 1);
        // The last argument is the result: 0 is refused even for an open level of an owned hero.
        ann.Refused("ChallengIsEnd", Archer, 100005031, 0);
        ann.Edit(static player => player.Get<Heroes>().TryAdd(Smith));
        Assert.Equal("2 4: 100001021,0 100005031,0", Info(ann));
        ann.Call("ChallengIsEnd", Smith, 100001021, 1);
    }

    /// <summary>
    /// Joins the "big" numbers, a colon and a "level,prize" pair per open level, as in "2 4:
    /// 100001021,0 100005031,0" once Smith is owned too.
    /// </summary>
    static string Info(TestPlayer player)
    {
        var info = player.Call<Hashtable>("GetChallengeInfo");
        var levels = HashtableTool.ToList<Hashtable>(info["small"])!.Select(static row => $"{row["level"]},{row["prize"]}");
        return $"{string.Join(' ', HashtableTool.ToList<int>(info["big"])!)}: {string.Join(' ', levels)}";
    }
}
