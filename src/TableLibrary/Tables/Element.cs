namespace DOzazuDezuded;

/// <summary>A cell of a table. It takes only values of exactly its column's type.</summary>
public sealed class Element : IElement
{
    readonly SObject cell;

    internal Element(Table table, Row row, Column column, SObject cell) => (Table, Row, Column, this.cell) = (table, row, column, cell);

    public event Action<IElement>? ElementChange;

    public Table? Table { get; private set; }
    public Row? Row { get; private set; }
    public Column? Column { get; private set; }
    public Type? DataType => Column?.ElementType;

    /// <summary>Null in a cell that was never filled, or that its table discarded.</summary>
    public object? Value
    {
        get => IsDiscarded ? null : cell.ObjData;
        set
        {
            if (IsDiscarded) throw new InvalidOperationException("该元素已被表丢弃");
            var type = value is null ? DataType : Serialize.TypeOf(value);
            if (type != DataType)
                throw new InvalidOperationException($"无法修改表元素的值,元素需要的类型:{DataType!.Name},传入的类型:{type!.Name}");
            var old = cell.ObjData;
            cell.ObjData = value;
            // A row that isn't in the table yet has nobody to tell.
            if (Row is not NewRow && !(value?.Equals(old) ?? old is null)) ElementChange?.Invoke(this);
        }
    }

    bool IsDiscarded => Row is null or { IsRemoved: true };

    internal void Dispose() => (Table, Row, Column) = (null, null, null);
}
