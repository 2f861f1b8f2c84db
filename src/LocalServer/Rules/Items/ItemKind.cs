namespace Keepfall.LocalServer;

/// <summary>
/// How the inventory keeps a kind of item. This class is the plain counter; a subclass is found by itself and takes over the ids it
/// covers, for items that live in a feature's record (heroes, chests) or turn into others (random fragments).
/// </summary>
public class ItemKind
{
    static readonly ItemKind counter = new();

    static readonly ItemKind[] special = [.. typeof(ItemKind).Assembly.GetTypes()
        .Where(type => type.IsSubclassOf(typeof(ItemKind)) && !type.IsAbstract)
        .Select(type => (ItemKind)Activator.CreateInstance(type)!)];

    protected ItemKind() { }

    /// <summary>Throws for an id that is no item, or that two kinds claim.</summary>
    internal static ItemKind Of(int item)
    {
        var type = Prize.GetTypeById(item);
        return special.SingleOrDefault(kind => kind.Covers(item, type)) ?? counter;
    }

    /// <summary>Whether the game has this item, and players can get it. Saved goods may name one that an update has dropped.</summary>
    internal static bool Exists(int item) => Prize.FindTypeById(item) is not null && Of(item).Has(item);

    public virtual bool Covers(int item, PrizeType type) => false;

    public virtual int Count(Player player, int item) => player.Inventory.Counters.GetValueOrDefault(item);

    /// <summary>Adds a positive count and returns what the player is shown.</summary>
    public virtual Prizes Give(Player player, int item, int count)
    {
        var counters = player.Inventory.Counters;
        var sum = (long)counters.GetValueOrDefault(item) + count;
        Refuse.If(sum > int.MaxValue, "数量已达上限");
        counters[item] = (int)sum;
        return new(item, count);
    }

    /// <param name="item">One that this kind covers.</param>
    protected virtual bool Has(int item) => Prize.GetTypeById(item) is PrizeType.skill or PrizeType.plugin
        ? Card.Exists(item < Prize.SkillCards ? item : item - Prize.SkillCards)
        : PrizeTables.HasPlaceFor(item) && Tables.Get("item_conf").Find(item) is not null;

    /// <summary>Removes a positive count that <see cref="Count"/> has shown to be there.</summary>
    public virtual void Take(Player player, int item, int count) => player.Inventory.Counters[item] -= count;
}
