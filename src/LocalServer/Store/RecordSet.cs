using System.Collections.Concurrent;
using System.Reflection;
using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Serialization.Metadata;
using Microsoft.Data.Sqlite;

namespace Keepfall.LocalServer;

/// <summary>The records that one transaction has loaded. Each is a row of JSON, written back only if it changed.</summary>
sealed class RecordSet
{
    static readonly JsonSerializerOptions format = new()
    {
        IncludeFields = true,
        Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping,
        TypeInfoResolver = new DefaultJsonTypeInfoResolver { Modifiers = { KeepOnlyState } },
        Converters = { PastDates.Days, PastDates.Times },
    };

    static readonly ConcurrentDictionary<string, Type> kinds = [];

    static readonly Lazy<Dictionary<string, Type>> classes = new(static () => typeof(RecordSet).Assembly.GetTypes()
        .Where(static type => type.IsDefined(typeof(SavedAsAttribute))).ToDictionary(static type => type.GetCustomAttribute<SavedAsAttribute>()!.Kind));

    readonly Database database;
    readonly Dictionary<(int Owner, string Kind), (object Record, string? Json)> loaded = [];

    public RecordSet(Database database, DateTimeOffset now)
    {
        this.database = database;
        PastDates.Begin(now);
    }

    /// <param name="opened">Called once a transaction, after the record is registered, with whether it is new.</param>
    public T Get<T>(int owner, Action<T, bool> opened) where T : SavedRecord, new()
    {
        var key = (owner, Kind: KindOf<T>.Name);
        if (loaded.TryGetValue(key, out var known)) return (T)known.Record;
        var json = database.Value<string>("SELECT json FROM records WHERE owner = $1 AND kind = $2", owner, key.Kind);
        try
        {
            var record = json is null ? new T() : JsonSerializer.Deserialize<T>(json, format)!;
            // A new shared record gets a row only if it differs from its defaults at the end, a new player's record always.
            loaded[key] = (record, json ?? (record is SharedRecord ? JsonSerializer.Serialize(record, format) : null));
            opened(record, json is null);
            return record;
        }
        catch (Exception e) when (json is not null && e is not (UnusableRecordException or SqliteException or IOException))
        {
            throw new UnusableRecordException(owner, key.Kind, e);
        }
    }

    public void Clear() => loaded.Clear();

    public void Delete<T>(int owner)
    {
        loaded.Remove((owner, KindOf<T>.Name));
        database.Execute("DELETE FROM records WHERE owner = $1 AND kind = $2", owner, KindOf<T>.Name);
    }

    public void Flush()
    {
        foreach (var (key, (record, before)) in loaded)
        {
            var json = JsonSerializer.Serialize(record, record.GetType(), format);
            if (json == before || record is PlayerRecord { IsErased: true }) continue;
            database.Execute("REPLACE INTO records VALUES ($1, $2, $3)", key.Owner, key.Kind, json);
            loaded[key] = (record, json);
        }
    }

    /// <summary>Keeps a record that can't be read under another kind, for whoever can mend it. Returns what to tell the player.</summary>
    /// <param name="isRestored">What the backup has takes its place.</param>
    public static string SetAside(Database database, int owner, string kind, bool isRestored)
    {
        var aside = $"{kind} damaged {DateTime.Now:yyyy-MM-dd HH:mm:ss}";
        database.Execute("UPDATE OR REPLACE records SET kind = $3 WHERE owner = $1 AND kind = $2", owner, kind, aside);
        var whose = ClassOf(kind)?.IsSubclassOf(typeof(SharedRecord)) == true ? $"公共记录{owner}" : $"玩家{owner}的记录";
        return $"{whose}“{kind}”已损坏，原记录保留为“{aside}”。{(isRestored ? "已恢复到备份。" : "只能重新开始。")}";
    }

    internal static IEnumerable<string> Kinds => classes.Value.Keys;

    public static Type? ClassOf(string kind) => classes.Value.GetValueOrDefault(kind);

    /// <summary>Whether a row can be read as the class that is saved as this kind.</summary>
    public static bool IsReadable(string kind, string json)
    {
        try
        {
            if (ClassOf(kind) is { } type) JsonSerializer.Deserialize(json, type, format);
            return true;
        }
        catch (JsonException)
        {
            return false;
        }
    }

    /// <summary>The serializer generates code for a class when it first meets it. This does that for all records, ahead of the first login.</summary>
    public static void WarmUp()
    {
        foreach (var type in classes.Value.Values)
            JsonSerializer.Deserialize(JsonSerializer.Serialize(Activator.CreateInstance(type), type, format), type, format);
    }

    /// <summary>Saves public fields and auto-properties, whatever their setter's access. Computed properties aren't state.</summary>
    static void KeepOnlyState(JsonTypeInfo type)
    {
        if (type.Kind != JsonTypeInfoKind.Object || type.Type.Assembly == typeof(object).Assembly) return;
        foreach (var member in type.Properties.ToArray())
        {
            var field = member.AttributeProvider as FieldInfo ?? BackingField((PropertyInfo)member.AttributeProvider!);
            if (field is null) type.Properties.Remove(member);
            else member.Set ??= field.SetValue;
        }
    }

    static FieldInfo? BackingField(PropertyInfo property) =>
        property.DeclaringType!.GetField($"<{property.Name}>k__BackingField", BindingFlags.Instance | BindingFlags.NonPublic);

    static class KindOf<T>
    {
        public static readonly string Name = Register(typeof(T));
    }

    static string Register(Type type)
    {
        var kind = type.GetCustomAttribute<SavedAsAttribute>()?.Kind ?? throw new InvalidOperationException($"{type.Name} needs [SavedAs].");
        var first = kinds.GetOrAdd(kind, type);
        return first == type ? kind : throw new InvalidOperationException($"{type.Name} and {first.Name} are both saved as \"{kind}\".");
    }
}
