namespace DOzazuDezuded;

/// <summary>Carries tables by their names.</summary>
public sealed class DataTableItem : BaseVirtualItem, IDataTable
{
    SDict<string, Table> Tables
    {
        get
        {
            if (GetData<IDataTable, SDict<string, Table>>() is { } tables) return tables;
            SetData<IDataTable, SDict<string, Table>>(tables = [], throwError: true);
            return tables;
        }
    }

    public bool HasTable(string name) => Tables.ContainsKey(name);

    public Table GetTable(string name) => Tables[name];

    /// <returns>False if the name is taken and <paramref name="canCover"/> doesn't allow to replace that table.</returns>
    public bool SetTable(Table table, bool canCover)
    {
        if (!canCover) return Tables.TryAdd(table.TableName, table);
        Tables[table.TableName] = table;
        return true;
    }
}
