namespace DOzazuDezuded;

public sealed partial class Table
{
    public Row[] Select(string columnName, object? value) => [.. rows.Where(row => Equals(row[columnName].Value, value))];

    /// <param name="combine">All rows that any condition keeps, in the order of the conditions; otherwise those that all keep.</param>
    /// <param name="conditions">The parameter's name is that of the column.</param>
    public Row[] Select(bool combine, params Func<ExpressionTools, IEnumerable<Row>>[] conditions)
    {
        var kept = conditions.Select(condition =>
        {
            expressionTools.TargetColumn = condition.Method.GetParameters()[^1].Name;
            return condition(expressionTools).ToArray();
        }).ToArray();
        return [.. kept.Length == 0 ? [] : kept.Aggregate<IEnumerable<Row>>(combine ? Enumerable.Union : Enumerable.Intersect).Distinct()];
    }
}
