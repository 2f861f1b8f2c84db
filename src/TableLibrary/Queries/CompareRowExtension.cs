namespace DOzazuDezuded;

public static class CompareRowExtension
{
    /// <summary>The rows at which the cursors point.</summary>
    public static Row[] ToRows(this IEnumerable<Table.CompareRow> cursors) => [.. cursors.Select(cursor => cursor.GetRow())];
}
