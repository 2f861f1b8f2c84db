namespace Keepfall.LocalServer;

/// <summary>A resident's own skill, then cards of its pool in every open slot: at least half of them damage, as far as the pool has any.</summary>
static class ResidentDeck
{
    const int LegendTier = 6, DamageStrategy = 1;

    /// <summary>The own skill that a hero takes in place of his first once his pool has a card that goes with it, and those cards.</summary>
    static readonly Dictionary<int, (int Own, int[] Partners)> combinations = new() { [100004] = (33020, [33070, 33080]) };

    public static int[] Build(Resident resident, int grade, SplitMix64 dice)
    {
        var pool = dice.Shuffled(resident.Pool(CardKind.Skill).Where(CanCast));
        var slots = Enumerable.Range(1, Decks.LastSlot).Where(slot => Decks.IsOpen(slot, grade)).ToArray();
        var legend = resident.Tier >= LegendTier ? pool.FirstOrDefault(card => card.IsLegend) : null;
        var common = pool.Where(card => !card.IsLegend).ToArray();

        var size = slots.Length + (legend is null ? 0 : 1);
        var own = Signature(resident.Hero, common);
        var damageMissing = (size + 1) / 2 - own.Append(legend).Count(IsDamage);
        var cards = own.Union(common.Where(IsDamage).Take(damageMissing)).Union(common);

        var deck = new int[slots[^1] + 1];
        deck[0] = legend?.Id ?? 0;
        foreach (var (slot, card) in slots.Zip(cards)) deck[slot] = card.Id;
        return deck;
    }

    static Card[] Signature(int hero, Card[] pool) =>
        combinations.TryGetValue(hero, out var combination) && Array.FindAll(pool, card => combination.Partners.Contains(card.Id)) is [_, ..] partners
            ? [Card.Get(CardKind.Skill, combination.Own), .. partners]
            : [.. Card.OwnSkillsOf(hero).Where(CanCast).Take(1)];

    /// <summary>Whether the computer player can cast and steer it.</summary>
    public static bool CanCast(Card card) => !card.Row.Text("ai", "").Split('|').Any(static word => word is "never" or "clumsy");

    static bool IsDamage(Card? card) => card?.Row.Int("strategytype") == DamageStrategy;
}
