namespace Keepfall.LocalServer;

/// <summary>Items with their counts, in order: a reward or a price.</summary>
public sealed class Prizes() : List<(int Item, int Count)>
{
    public Prizes(int item, int count) : this() => Add(item, count);

    /// <summary>Reads the tables' form: item,count|item,count.</summary>
    public static Prizes Parse(string text) => [.. Prize.StrToPrizeList(text).Select(prize => (prize.itemId, prize.count))];

    public void Add(int item, int count) => Add((item, count));

    public int CountOf(int item) => this.Where(prize => prize.Item == item).Sum(prize => prize.Count);

    public override string ToString() => string.Join('|', this.Select(prize => $"{prize.Item},{prize.Count}"));
}
