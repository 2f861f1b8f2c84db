namespace Keepfall.Game;

/// <summary>A dictionary for templates, as parallel lists of keys and values. Surplus entries of the longer list are ignored.</summary>
[Authored]
public class Serialization<K, V> where K : notnull
{
    public List<K> keys = [];
    public List<V> values = [];
    Dictionary<K, V>? target;

    public Serialization() { }

    public Serialization(Dictionary<K, V> target)
    {
        this.target = target;
        keys = [.. target.Keys];
        values = [.. target.Values];
    }

    public Dictionary<K, V> ToDictionary() => target ??= keys.Zip(values).ToDictionary(pair => pair.First, pair => pair.Second);
}
