namespace DOzazuDezuded;

public sealed class Column : IColumn
{
    string name;

    internal Column(Table table, string name, Type elementType) => (Table, this.name, ElementType) = (table, name, elementType);

    public Table Table { get; }
    public Type ElementType { get; }

    /// <summary>For the designers.</summary>
    public string? ColumnExplan { get; set; }

    /// <summary>A name that another column has isn't taken.</summary>
    public string Name
    {
        get => name;
        set
        {
            if (Table.CanRename(this, value)) name = value;
        }
    }
}
