using System.Collections;

namespace Keepfall.Game;

/// <summary>Reads one kind of prize out of a server's table.</summary>
/// <param name="chestsStayClosed">Chests are prizes themselves; otherwise what is in them.</param>
delegate IEnumerable<Prize> PrizeForm(Hashtable? table, bool chestsStayClosed);

/// <summary>The forms in which servers write prizes. Where no type is given, the item's number tells it.</summary>
static class PrizeForms
{
    /// <summary>Only a count, of an item that is always the same.</summary>
    public static PrizeForm Count(string key, int item, PrizeType? type = null) => (table, _) =>
        table.GetVal(key, 0) is > 0 and var count ? [Make(item, count, type)] : [];

    /// <summary>Items and counts as text: 10001,3|10002,1.</summary>
    public static PrizeForm Items(string key, PrizeType? type = null) => (table, _) => Read(table, key, type);

    /// <summary>The same; the player is told by a red dot of what he didn't have before.</summary>
    public static PrizeForm NewItems(string key, Action<ZUserData, IEnumerable<int>> mark) => (table, _) =>
    {
        var prizes = Read(table, key, null);
        if (prizes.Count > 0 && ZUserData.instance is { } player) mark(player, prizes.Select(prize => prize.itemId));
        return prizes;
    };

    /// <summary>The same, each item once whatever count stands behind it.</summary>
    public static PrizeForm Single(string key, PrizeType type) => (table, _) => Entries(table, key).Select(numbers => Make(numbers[0], 1, type));

    /// <summary>Rows with a column for the item and one for its count.</summary>
    public static PrizeForm Rows(string key, string item, string count, PrizeType? type = null) => (table, _) =>
        RowsOf(table, key).Select(row => Make(row.GetVal(item, 0), row.GetVal(count, 0), type));

    public static List<Hashtable> RowsOf(Hashtable? table, string key) => table.GetValList<Hashtable>(key) ?? [];

    static List<Prize> Read(Hashtable? table, string key, PrizeType? type) =>
    [
        .. from numbers in Entries(table, key)
           select numbers is [var item, var count, ..] ? Make(item, count, type) : throw new FormatException($"{key}: an item and its count belong here, not \"{numbers.Join(',')}\""),
    ];

    static IEnumerable<int[]> Entries(Hashtable? table, string key) =>
        table.GetVal(key, "").Split('|', StringSplitOptions.RemoveEmptyEntries).Select(entry => ZMethodTool.Split(entry, ',', 0));

    static Prize Make(int item, int count, PrizeType? type) => type is { } given ? new(given, item.ToString(), count) : new(item, count);
}
