/*
 * Stores a table as a sequence of parts and loads it back into the same instance, replacing its
 * columns and rows.
 */
namespace DOzazuDezuded;

public sealed partial class Table
{
    public byte[] _Serialize(TypeIds ids)
    {
        // The order is the format: _UnSerialize reads the parts in just this sequence.
        object[] parts =
        [
            new SList<string>(columns.Select(column => column.Name)),
            new SList<SType>(columns.Select(column => new SType(column.ElementType))),
            TableName,
            new SList<SList<SObject>>(rows.Select(row => row.Cells)),
            new SList<string>(columns.Select(column => column.ColumnExplan ?? "")),
        ];
        return SerializeElements(parts, ids);
    }

    public object _UnSerialize(byte[] payload, TypesById types)
    {
        var position = 0;
        var names = ReadPart<SList<string>>();
        var elementTypes = ReadPart<SList<SType>>();
        TableName = ReadPart<string>();
        var cells = ReadPart<SList<SList<SObject>>>();
        // Cells of the old rows that callers still hold now read as null and refuse writes.
        foreach (var row in rows) row.IsRemoved = true;
        rows.Clear();
        columns.Clear();
        // The rows are gone by now, so adding columns touches no cells.
        AddColumns(names, [.. elementTypes.Select(type => type.Type ?? throw new InvalidOperationException("a stored column is of a type that nobody knows"))]);
        // Must come before the rows are built, as Row takes Cells[i] for each column: 2 cells for
        // 3 columns would run out.
        if (cells.Find(row => row.Count != ColumnCount) is { } wrong)
            throw new InvalidOperationException($"a stored row has {wrong.Count} cells for {ColumnCount} columns");
        rows.AddRange(cells.Select(row => new Row(this, rowIndex++, row)));
        // Older tables end here.
        if (position == payload.Length) return this;
        foreach (var (column, explanation) in columns.Zip(ReadPart<SList<string>>())) column.ColumnExplan = explanation;
        return this;

        T ReadPart<T>() => ReadValue<T>(payload, ref position, types);
    }
}
