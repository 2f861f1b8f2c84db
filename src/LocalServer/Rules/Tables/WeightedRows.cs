namespace Keepfall.LocalServer;

static class WeightedRows
{
    /// <summary>A row by chance, each as likely as its "weight" says.</summary>
    public static Row Draw(this IReadOnlyCollection<Row> rows, Random chance)
    {
        var left = chance.Next(rows.Sum(static row => row.Int("weight")));
        return rows.First(row => (left -= row.Int("weight")) < 0);
    }
}
