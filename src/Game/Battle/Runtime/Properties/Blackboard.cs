namespace Keepfall.Game;

/// <summary>A tree's undeclared values by name. Entries are typed, so numbers and vectors aren't boxed.</summary>
public sealed class Blackboard
{
    readonly Dictionary<string, Entry> entries = [];

    public IEnumerable<string> Names => entries.Keys;

    public object? this[string name]
    {
        get => entries.GetValueOrDefault(name)?.Boxed;
        set => Set(name, value);
    }

    public bool ContainsKey(string name) => entries.ContainsKey(name);

    public void Set<T>(string name, T value)
    {
        if (entries.GetValueOrDefault(name) is Entry<T> same) same.Value = value;
        else entries[name] = new Entry<T> { Value = value };
    }

    /// <summary>The value as <typeparamref name="T"/>; its empty value when there is none or it can't be converted.</summary>
    public bool TryGet<T>(string name, out T? value)
    {
        var entry = entries.GetValueOrDefault(name);
        value = entry is Entry<T> same ? same.Value : HashtableTool.ConvertT<T>(entry?.Boxed);
        return entry is not null;
    }

    public bool TryGetNumber(string name, out float number)
    {
        var entry = entries.GetValueOrDefault(name);
        number = entry is Entry<float> exact ? exact.Value : entry is Entry<int> whole ? whole.Value : 0;
        return entry is Entry<float> or Entry<int>;
    }

    abstract class Entry
    {
        public abstract object? Boxed { get; }
    }

    sealed class Entry<T> : Entry
    {
        public required T Value;

        public override object? Boxed => Value;
    }
}
