namespace Keepfall.Game;

/// <summary>A list that begins with configured elements.</summary>
/// <param name="neverNone">Where there is no list, the first one to read it gets an empty one.</param>
public abstract class ConfiguredList<T>(bool neverNone = false) : CustomValue<List<T>?>
{
    [NFParam] public List<T> vals = [];

    /// <summary>Everyone who reads it gets a copy of his own.</summary>
    [NFParam] public bool deep;

    protected override List<T>? Initial => [.. vals];

    public override List<T>? GetVal()
    {
        var list = base.GetVal();
        if (list is null && neverNone) SetVal(list = []);
        return deep ? [.. list ?? []] : list;
    }
}
