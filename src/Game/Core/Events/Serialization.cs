namespace Keepfall.Game;

/// <summary>A dictionary as designers write it: a list of keys beside a list of values. What has no partner is left out.</summary>
[Authored]
public class Serialization<K, V> where K : notnull
{
    public List<K> keys = [];
    public List<V> values = [];
    Dictionary<K, V>? target;

    public Serialization() { }

    public Serialization(Dictionary<K, V> target) => (this.target, keys, values) = (target, [.. target.Keys], [.. target.Values]);

    public Dictionary<K, V> ToDictionary() => target ??= keys.Zip(values).ToDictionary(pair => pair.First, pair => pair.Second);
}
