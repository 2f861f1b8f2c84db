namespace Keepfall.LocalServer;

/// <summary>The card draws. Pools 1 and 2 hold parts, 3 and 4 skills; the odd ones cost coins, the even ones gems.</summary>
[SavedAs("draws")]
public sealed class Draws : PlayerRecord
{
    public const int Pools = 4, CoinParts = 1, GemSkills = 4, Ten = 10;
    const int FirstTicket = 1005001;

    /// <summary>The stacks of the common, the better and the best outcome.</summary>
    static readonly (int Quality, int Count)[] forCoins = [(1, 10), (2, 5), (3, 3)], forGems = [(2, 10), (3, 6), (4, 2)];

    /// <summary>By pool.</summary>
    public Dictionary<int, int> Made { get; } = [];

    public static int TicketOf(int pool) => FirstTicket + pool - 1;

    /// <summary>Rolls one draw: 0 common, 1 better, 2 best. Every so many draws an outcome is guaranteed; luck can still give a higher one.</summary>
    /// <param name="number">Of the draw in its pool, from 1.</param>
    public static int Outcome(int pool, int number, Random chance)
    {
        var percents = Tables.Parameters.Ints("choujiang_odds");
        var roll = chance.Next(percents.Sum());
        var luck = roll < percents[0] ? 0 : roll < percents[0] + percents[1] ? 1 : 2;
        return Math.Max(luck, Array.FindLastIndex(Guarantees(pool), every => number % every == 0) + 1);
    }

    /// <summary>Draws until the best outcome is guaranteed.</summary>
    public int Left(int pool) => Guarantees(pool)[^1] - Made.GetValueOrDefault(pool) % Guarantees(pool)[^1];

    /// <summary>Returns one stack a draw. The extra prize of ten draws is granted too, but not returned.</summary>
    public List<Prizes> Draw(int pool, bool ten, bool discount, bool withTickets)
    {
        Refuse.Unless(pool is >= 1 and <= Pools, "没有这个奖池");
        var count = ten ? Ten : 1;
        var withGems = pool % 2 == 0;
        var factor = ten && discount ? (decimal)Tables.Parameters.Float("lianxu_choujiang") : 1;
        if (withTickets) Player.Inventory.Pay(TicketOf(pool), count);
        else Player.Inventory.Pay(withGems ? ItemId.Gem : ItemId.Coin, (long)(Goods.Steps("choujiang_xiaohao_pve")[pool] * count * factor));

        Player.Get<Tasks>().Count(TaskEvent.Draw, count);

        var cards = new CardPool(Player);
        List<Prizes> stacks = [];
        while (stacks.Count < count)
        {
            Made[pool] = Made.GetValueOrDefault(pool) + 1;
            var stack = (withGems ? forGems : forCoins)[Outcome(pool, Made[pool], Player.Chance)];
            stacks.Add(Player.Inventory.Grant(cards.Pick(pool <= 2 ? CardKind.Part : CardKind.Skill, stack.Quality).Fragment, stack.Count));
        }
        if (ten && GamePara.TenDrawsExtra(Tables.Parameters.Text("choujiang_get_item"), pool) is { } extra) Player.Inventory.Grant(extra.itemId, extra.count);
        return stacks;
    }

    /// <summary>The number of draws between two guaranteed better outcomes, and between two best ones.</summary>
    static int[] Guarantees(int pool) =>
        [.. from row in Tables.Get("jiangchi_conf") where row.Int("type") == pool let draws = row.Int("special") orderby draws select draws];
}
