namespace Keepfall.LocalServer;

/// <summary>The guides of the tutorial that a player needn't see any more.</summary>
[SavedAs("guides")]
public sealed class Guides : PlayerRecord
{
    /// <summary>Guides whose matter leaves no trace of its own: its rule records them.</summary>
    public const int IdleChest = 8, CoinFight = 18, Sweep = 25;

    /// <summary>Until it is done, beginners who have built nothing themselves fight residents from its castle.</summary>
    public const int Castle = 7;

    const int LeastStep = 100_000, LastStep = 999_999;

    /// <summary>What shows that a player has dealt with a guide's matter by himself.</summary>
    static readonly Dictionary<int, Func<Player, bool>> matters = new()
    {
        [0] = static player => Duels(player) > 0,
        [1] = static player => Duels(player) > 0,
        [2] = static player => player.Get<Heroes>().Grade >= 2 && Carried(player) >= 2,
        [4] = static player => player.Get<Skills>().Levels.Values.Any(static level => level >= 2),
        [7] = static player => player.Get<Castles>() is { Level: >= 2, HasBuilt: true },
        [10] = static player => player.Get<Draws>().Made.Count > 0,
        [12] = static player => player.Get<Exploration>().Levels.Values.Any(static level => level.StarPrizes.Count > 0),
        [13] = static player => Duels(player) > 0,
        [14] = static player => Carried(player) >= 3,
        [19] = static player => player.Get<Tasks>().Daily.Taken.Count > 0,
        [20] = static player => player.Get<CastleChallenge>().Stars.ContainsKey(1),
        [21] = static player => player.Get<CastleChallenge>().Stars.ContainsKey(2),
        [22] = static player => player.Get<CastleChallenge>().Stars.ContainsKey(3),
        [23] = static player => player.Get<CastleChallenge>().Stars.ContainsKey(6),
        [24] = static player =>
            player.Get<Exploration>().Levels.Values.Any(static level => level.Monsters.ContainsKey("101") && level.Monsters.ContainsKey("102")),
        [26] = static player => player.Get<Exploration>().LastWaystone is not null,
        [28] = static player => player.Get<Exploration>().Levels.Values.Any(static level => level.Monsters.ContainsKey("103")),
        [29] = static player => player.Get<Tasks>().SevenDays.Pages.Exists(static page => page.Taken.Count > 0),
        [31] = static player => player.Get<Heroes>().WornSkins.Count >= 2,
        [32] = static player => player.Get<ExploreStamina>().Bought > 0,
        [98] = static player => Duels(player) >= 3,
    };

    /// <summary>Finished, skipped, or dealt with by the player himself.</summary>
    public SortedSet<int> Done { get; } = [];

    /// <summary>The last step of a guide that the player has reached, and when: for hosts who wonder where people get stuck.</summary>
    public int LastReached { get; private set; }
    public DateTimeOffset ReachedAt { get; private set; }

    /// <summary>For the user record.</summary>
    public string Text()
    {
        foreach (var guide in matters.Keys)
            if (IsDone(guide)) Done.Add(guide);
        return Done.Join('|');
    }

    public bool IsDone(int guide) => Done.Contains(guide) || matters.TryGetValue(guide, out var isDealtWith) && isDealtWith(Player);

    public void Record(int guide)
    {
        Refuse.Unless(Tables.Get("xin_yindao").Find(guide) is not null, "没有这个引导");
        Done.Add(guide);
    }

    public void Reach(int step)
    {
        Refuse.If(step is < LeastStep or > LastStep, "没有这一步");
        (LastReached, ReachedAt) = (step, Player.Now);
    }

    protected override void Begin()
    {
        if (!Player.IsVeteran && Player.Realm.Server.Options.Tutorial) return;
        foreach (var row in Tables.Get("xin_yindao")) Done.Add(row.Id);
    }

    static int Duels(Player player) => player.Get<Standing>().Wins + player.Get<Standing>().Losses;

    /// <summary>Cards in the four main slots of the hero being played, without merges.</summary>
    static int Carried(Player player) => player.Get<Decks>().Played.Take(1 + Decks.MainSlots).Count(static card => card != 0);
}
