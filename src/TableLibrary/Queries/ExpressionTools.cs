namespace DOzazuDezuded;

/// <summary>
/// Stands for a column in a condition: <c>table.Select(true, Key => Key > 3)</c>. The condition's parameter names the column, and each operator gives the
/// rows that it keeps, in the table's order.
/// </summary>
public sealed class ExpressionTools(Table table) : IEquatable<ExpressionTools>
{
    static readonly Dictionary<Type, Func<object?, object, bool>> CompareFuncDic = [];

    static ExpressionTools()
    {
        foreach (var type in BuiltIn) CompareFuncDic[type] = Equal;
    }

    /// <summary>Values of these types find cells of exactly their type. Values of others find none until a comparison is registered for them.</summary>
    static Type[] BuiltIn => [typeof(int), typeof(float), typeof(short), typeof(byte), typeof(string), typeof(object)];

    /// <summary>The name of the column that the running condition tests.</summary>
    internal string? TargetColumn { get; set; }

    public static IEnumerable<Row> operator ==(ExpressionTools column, object? value) => column.Compare(value);
    public static IEnumerable<Row> operator !=(ExpressionTools column, object? value) => column.NoCompare(value);
    public static IEnumerable<Row> operator &(ExpressionTools column, string text) => column.Contains(text);
    public static IEnumerable<Row> operator >(ExpressionTools column, float value) => column.More(value);
    public static IEnumerable<Row> operator >=(ExpressionTools column, float value) => column.MoreAndEqual(value);
    public static IEnumerable<Row> operator <(ExpressionTools column, float value) => column.Less(value);
    public static IEnumerable<Row> operator <=(ExpressionTools column, float value) => column.LessAndEqual(value);

    /// <param name="compare">Takes a cell's value and the one looked for.</param>
    public static bool RegistorCompare<T>(Func<object?, T, bool>? compare)
    {
        if (compare is null) return false;
        CompareFuncDic[typeof(T)] = (cell, value) => value is T typed && compare(cell, typed);
        return true;
    }

    /// <summary>The library's own types get their own comparison back.</summary>
    public static bool UnRegistorCompare<T>()
    {
        var known = CompareFuncDic.Remove(typeof(T));
        if (BuiltIn.Contains(typeof(T))) CompareFuncDic[typeof(T)] = Equal;
        return known;
    }

    public IEnumerable<Row> Compare(object? value)
    {
        if (value is null) return Where(static element => element.Value is null);
        if (value is ExpressionTools || !CompareFuncDic.TryGetValue(value.GetType(), out var equal)) return [];
        return Where(element => equal(element.Value, value));
    }

    public IEnumerable<Row> NoCompare(object? value)
    {
        if (value is null) return Where(static element => element.Value is not null);
        if (value is ExpressionTools) return [];
        var equal = CompareFuncDic.GetValueOrDefault(value.GetType()) ?? CompareFuncDic[typeof(object)];
        return Where(element => !equal(element.Value, value));
    }

    public IEnumerable<Row> Contains(string text) => Where(element => Holds(element, text));

    public IEnumerable<Row> More(float value) => Where(element => NumberIn(element) > value);

    public IEnumerable<Row> MoreAndEqual(float value) => Where(element => NumberIn(element) >= value);

    public IEnumerable<Row> Less(float value) => Where(element => NumberIn(element) < value);

    public IEnumerable<Row> LessAndEqual(float value) => Where(element => NumberIn(element) <= value);

    public bool Equals(ExpressionTools? other) => other is not null && table == other.Owner && TargetColumn == other.TargetColumn;

    public override bool Equals(object? other) => Equals(other as ExpressionTools);

    public override int GetHashCode() => (TargetColumn?.GetHashCode() ?? 0) / 2 + table.GetHashCode() / 2;

    internal static bool Holds(Element element, string text)
    {
        ArgumentNullException.ThrowIfNull(text);
        return element.Value is string cell && cell.Contains(text, StringComparison.Ordinal);
    }

    /// <returns>Null, which no number is above or below, for an empty cell or one of another kind.</returns>
    internal static float? NumberIn(Element element) => element.Value switch
    {
        int value => value,
        float value => value,
        byte value => value,
        short value => value,
        _ => null,
    };

    Table Owner => table;

    static bool Equal(object? cell, object value) => value.Equals(cell);

    /// <summary>Looks at the rows when it is walked, but keeps the column for which it was asked.</summary>
    IEnumerable<Row> Where(Func<Element, bool> keeps)
    {
        var name = TargetColumn!;
        return table.Rows.Where(row => keeps(row[name]));
    }
}
