namespace Keepfall.Game;

/// <summary>The answers to one kind of skill. A used one loses weight, so that the computer doesn't always answer alike.</summary>
public sealed class WeightCollection(params BaseWeight[] entries)
{
    public IReadOnlyList<BaseWeight> weights => entries;

    public BaseWeight? GetWeightByType(WeightType type) => Array.Find(entries, entry => entry.Type == type);

    /// <summary>Marks an answer as just used.</summary>
    public void Sort(BaseWeight one)
    {
        if (entries.Length < 2) return;
        foreach (var entry in entries) entry.Factor = entry == one ? entry.Factor / 2 : 1;
        var at = Array.IndexOf(entries, one);
        if (at == entries.Length - 1) return;
        Swap(at, entries.Length - 1);
        if (entries.Length == 3 && entries[0].DefaultOrder < entries[1].DefaultOrder) Swap(0, 1);
    }

    void Swap(int i, int j) => (entries[i], entries[j]) = (entries[j], entries[i]);
}
