namespace Keepfall.LocalServer;

/// <summary>The hero challenge: training levels of the player's heroes, one after the other. Each pays once.</summary>
[SavedAs("hero-challenge")]
public sealed class HeroChallenge : PlayerRecord
{
    /// <summary>No level is loaded and won in less time.</summary>
    static readonly TimeSpan fastestWin = TimeSpan.FromSeconds(20);

    public HashSet<int> Passed { get; } = [];

    public DateTimeOffset LastWin { get; private set; }

    /// <summary>The challenges whose hero the player has.</summary>
    public IEnumerable<Row> OpenChallenges => Tables.Get("challenge_conf").Where(row => Player.Get<Heroes>().Owns(row.Int("roleid")));

    /// <summary>The levels that can be played: the passed ones of each challenge and the next.</summary>
    public IEnumerable<int> OpenLevels => OpenChallenges.SelectMany(OpenLevelsOf);

    /// <summary>Null when the level has paid already.</summary>
    public Prizes? Win(int hero, int level)
    {
        Refuse.Unless(OpenChallenges.Any(row => row.Int("roleid") == hero && OpenLevelsOf(row).Contains(level)), "这一关还没有开放");
        Refuse.If(Player.Now - LastWin < fastestWin, "请稍等一会儿再试");
        LastWin = Player.Now;
        return Passed.Add(level) ? Player.Inventory.Grant(PrizesOf(Tables.Get("challenge_levels")[level])) : null;
    }

    IEnumerable<int> OpenLevelsOf(Row challenge)
    {
        var levels = challenge.Ints("levels", '|');
        return levels.Where((_, i) => i == 0 || Player.IsVeteran || Passed.Contains(levels[i - 1]));
    }

    /// <summary>A reward 0,n is that of row n in "challenge_reward".</summary>
    static Prizes PrizesOf(Row level) =>
        level.Text("reward").Split(',') is ["0", var shared] ? Tables.Get("challenge_reward")[int.Parse(shared)].Prizes("slot1") : level.Prizes("reward");
}
