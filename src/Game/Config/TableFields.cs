using System.Collections;

namespace Keepfall.Game;

/// <summary>Fills the fields that <see cref="TableAttribute"/> marks.</summary>
static class TableFields
{
    static readonly Dictionary<Type, Func<object?, string, object?>> readers = new()
    {
        [typeof(Dictionary<int, Hashtable>)] = HashtableTool.ToDict2<int, Hashtable>,
        [typeof(Dictionary<string, Hashtable>)] = HashtableTool.ToDict2<string, Hashtable>,
        [typeof(List<Hashtable>)] = (rows, _) => HashtableTool.ToList<Hashtable>(rows),
    };

    public static void Fill(Hashtable file)
    {
        foreach (var (field, table) in MarkedFields<TableAttribute>.All)
        {
            var read = readers[field.FieldType];
            try
            {
                var rows = file[table.Name] ?? (table.Optional ? Array.Empty<object>() : null);
                field.SetValue(null, read(rows, table.Key));
            }
            catch (Exception e)
            {
                // One bad table must not keep the others from loading: only the screens that show it lack something.
                Log.Error($"table {table.Name}: {e.Message}");
                field.SetValue(null, read(Array.Empty<object>(), table.Key));
            }
        }
    }
}
