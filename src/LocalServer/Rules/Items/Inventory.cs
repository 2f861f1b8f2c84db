namespace Keepfall.LocalServer;

/// <summary>
/// Everything a player gains or spends passes here, by item id. An item is a plain counter unless an <see cref="ItemKind"/> covers it.
/// </summary>
[SavedAs("inventory")]
public sealed class Inventory : PlayerRecord
{
    /// <summary>By item id. Only item kinds touch these directly.</summary>
    public Dictionary<int, int> Counters { get; } = [];

    public int Count(int item) => ItemKind.Of(item).Count(Player, item);

    /// <summary>The items of a kind that the player has, such as titles or skins.</summary>
    public int[] Held(PrizeType type) => [.. from counter in Counters where counter.Value > 0 && Prize.FindTypeById(counter.Key) == type select counter.Key];

    /// <summary>Takes items, or refuses the call when the player has too few. The count is long so that price × amount can't overflow.</summary>
    public void Pay(int item, long count)
    {
        ArgumentOutOfRangeException.ThrowIfNegative(count);
        if (count > Count(item)) throw new RefusedException((Tables.Get("item_conf").Find(item)?.Text("name") ?? "数量") + "不足");
        if (count > 0) ItemKind.Of(item).Take(Player, item, (int)count);
    }

    public void Pay(Prizes price)
    {
        foreach (var (item, count) in price) Pay(item, count);
    }

    /// <summary>Gives items and returns what arrived, which differs for items that turn into others.</summary>
    public Prizes Grant(int item, int count)
    {
        ArgumentOutOfRangeException.ThrowIfNegative(count);
        return count == 0 ? [] : ItemKind.Of(item).Give(Player, item, count);
    }

    public Prizes Grant(Prizes prizes)
    {
        Prizes arrived = [];
        foreach (var (item, count) in prizes) arrived.Add(Grant(item, count));
        return arrived;
    }

    protected override void Begin() => Grant(Player.IsVeteran ? StartingItems.OfVeteran : StartingItems.OfNewPlayer);
}
