namespace DOzazuDezuded;

/// <summary>A row to be filled before it is added to its table. It keeps the columns that the table had when it was made.</summary>
public sealed class NewRow : Row
{
    internal NewRow(Table table, int rowIndex) : base(table, rowIndex, new(table.GetColumns().Select(_ => new SObject())))
    {
    }

    internal bool Added { get; set; }
}
