using System.Collections;

namespace Keepfall.Game;

/// <summary>Reads one kind of prize out of a server's table.</summary>
/// <param name="chestsStayClosed">True lists chests as prizes, false their contents.</param>
delegate IEnumerable<Prize> PrizeForm(Hashtable? table, bool chestsStayClosed);

/// <summary>Readers for the formats in which servers send prizes. Without a type argument, the item id decides the type.</summary>
static class PrizeForms
{
    /// <summary>A bare count of one fixed item.</summary>
    public static PrizeForm Count(string key, int item, PrizeType? type = null) => (table, _) =>
        table.GetVal(key, 0) is > 0 and var count ? [Make(item, count, type)] : [];

    /// <summary>Items and counts as text: 10001,3|10002,1.</summary>
    public static PrizeForm Items(string key, PrizeType? type = null) => (table, _) => Read(table, key, type);

    /// <summary>Like <see cref="Items"/>, and passes the ids to <paramref name="mark"/>, which sets their red dots.</summary>
    public static PrizeForm NewItems(string key, Action<ZUserData, IEnumerable<int>> mark) => (table, _) =>
    {
        var prizes = Read(table, key, null);
        if (prizes.Count > 0 && ZUserData.instance is { } player) mark(player, prizes.Select(prize => prize.itemId));
        return prizes;
    };

    /// <summary>Like <see cref="Items"/>, but every count is 1.</summary>
    public static PrizeForm Single(string key, PrizeType type) => (table, _) => Entries(table, key).Select(numbers => Make(numbers[0], 1, type));

    /// <summary>Rows with a column for the item and one for its count.</summary>
    public static PrizeForm Rows(string key, string item, string count, PrizeType? type = null) => (table, _) =>
        RowsOf(table, key).Select(row => Make(row.GetVal(item, 0), row.GetVal(count, 0), type));

    public static List<Hashtable> RowsOf(Hashtable? table, string key) => table.GetValList<Hashtable>(key) ?? [];

    static List<Prize> Read(Hashtable? table, string key, PrizeType? type) =>
    [
        .. from numbers in Entries(table, key)
           select numbers is [var item, var count, ..]
               ? Make(item, count, type)
               : throw new FormatException($"{key}: an item and its count belong here, not \"{numbers.Join(',')}\""),
    ];

    static IEnumerable<int[]> Entries(Hashtable? table, string key) => ZMethodTool.SplitEntries(table.GetVal(key, ""));

    static Prize Make(int item, int count, PrizeType? type) => type is { } given ? new(given, item.ToString(), count) : new(item, count);
}
