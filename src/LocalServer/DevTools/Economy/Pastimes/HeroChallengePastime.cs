/*
 * Plays one lesson per call, the lowest open one that isn't passed, and reports it to the server
 * only when it is won.
 */
namespace Keepfall.LocalServer;

/// <summary>The hero challenge: lessons that weren't passed.</summary>
sealed class HeroChallengePastime(SimulatedPlayer player) : Pastime(player)
{
    const double Minutes = 1.8;

    /// <summary>Heroes and cards are lent, so levels don't matter.</summary>
    const double Chance = .7;

    protected override SystemType System => SystemType.英雄挑战;

    public override bool Do()
    {
        var (hero, lesson) = Player.Read(static me =>
        {
            var mode = me.Get<HeroChallenge>();
            // Gives 0 when all open lessons are passed, which Do takes as nothing to do.
            var next = mode.OpenLevels.Except(mode.Passed).Order().FirstOrDefault();
            return (mode.OpenChallenges.FirstOrDefault(row => row.Ints("levels", '|').Contains(next))?.Int("roleid") ?? 0, next);
        });
        if (lesson == 0) return false;
        Player.Spend(Minutes);
        // A loss makes no call but still returns true, because its time is spent.
        if (Wins(Chance)) Player.Call("ChallengIsEnd", hero, lesson, 1);
        return true;
    }
}
