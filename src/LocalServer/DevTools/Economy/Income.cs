/*
 * Adds up minutes and gains for each pastime, from the player's goods before and after it. Held,
 * Add and Goods share one order of columns, which ties a number to its name.
 */
namespace Keepfall.LocalServer;

/// <summary>What a player's time has brought him, by what he spent it on.</summary>
public sealed class Income
{
    /// <summary>
    /// These fill the first six columns in the order of Goods; the cards are added as the seventh.
    /// A new item needs its name at the same place there.
    /// </summary>
    static readonly int[] items = [ItemId.Coin, ItemId.Gem, ItemId.HeroExperience, ItemId.HeroFragment, ItemId.Stone, ItemId.BuildingMaterial];

    readonly Dictionary<string, Source> sources = [];

    public static IEnumerable<string> Goods => ["coins", "gems", "hero exp", "hero frags", "stone", "material", "card frags"];

    public IReadOnlyDictionary<string, Source> Sources => sources;

    internal double Minutes => sources.Values.Sum(static source => source.Minutes);

    internal double MinutesOf(string source) => sources.TryGetValue(source, out var known) ? known.Minutes : 0;

    /// <summary>What the player holds of each.</summary>
    internal static int[] Held(Player me)
    {
        var counters = me.Inventory.Counters;
        var cards = counters.Where(static each => Prize.GetTypeById(each.Key) is PrizeType.skill or PrizeType.plugin).Sum(static each => each.Value);
        return [.. items.Select(item => counters.GetValueOrDefault(item)), cards];
    }

    /// <summary>
    /// Differences are summed, so spending counts against a source: 100 coins before and 70 after
    /// add -30.
    /// </summary>
    internal void Add(string source, double minutes, int[] before, int[] after)
    {
        var sum = sources.TryGetValue(source, out var known) ? known : sources[source] = new(new long[before.Length]);
        sum.Minutes += minutes;
        for (var i = 0; i < before.Length; i++) sum.Amounts[i] += after[i] - before[i];
    }

    /// <param name="Amounts">Of each of the <see cref="Goods"/>.</param>
    public sealed record Source(long[] Amounts)
    {
        public double Minutes { get; internal set; }
    }
}
