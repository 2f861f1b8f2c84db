namespace Keepfall.LocalServer;

/// <summary>Items with their counts, in order: a reward or a price.</summary>
public sealed class Prizes() : List<(int Item, int Count)>
{
    public Prizes(int item, int count) : this() => Add(item, count);

    /// <summary>The chests that were opened on the way, each with what it held. They aren't among the items.</summary>
    public List<(int Box, Prizes Contents)> Chests { get; } = [];

    /// <summary>What was in the chests lies among the items, as clients expect where they open a chest themselves.</summary>
    public Prizes Unpacked => [.. this, .. Chests.SelectMany(static chest => chest.Contents)];

    /// <summary>Reads the tables' form: item,count|item,count.</summary>
    public static Prizes Parse(string text) => [.. Prize.StrToPrizeList(text).Select(prize => (prize.itemId, prize.count))];

    /// <summary>Reads goods that a record has kept. What an update has dropped meanwhile is left out.</summary>
    public static Prizes ParseSaved(string text)
    {
        Prizes kept = [];
        foreach (var entry in ZMethodTool.SplitEntries(text))
            if (entry is [var item, > 0 and var count] && ItemKind.Exists(item)) kept.Add(item, count);
            else Log.Warning($"Saved goods name {entry.Join(',')}, which the game doesn't have any more.");
        return kept;
    }

    public void Add(int item, int count) => Add((item, count));

    public void Add(Prizes more)
    {
        AddRange(more);
        Chests.AddRange(more.Chests);
    }

    public int CountOf(int item) => this.Where(prize => prize.Item == item).Sum(prize => prize.Count);

    public override string ToString() => string.Join('|', this.Select(prize => $"{prize.Item},{prize.Count}"));
}
