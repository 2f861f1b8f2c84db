namespace Keepfall.Game;

/// <summary>A list that begins with configured elements.</summary>
/// <param name="neverNone">Reading a null list stores and returns an empty one.</param>
public abstract class ConfiguredList<T>(bool neverNone = false) : CustomValue<List<T>?>
{
    [NFParam] public List<T> vals = [];

    /// <summary>Each read returns a copy.</summary>
    [NFParam] public bool deep;

    protected override List<T>? Initial => [.. vals];

    public override List<T>? GetVal()
    {
        var list = base.GetVal();
        if (list is null && neverNone)
        {
            list = [];
            SetVal(list);
        }
        return deep ? [.. list ?? []] : list;
    }
}
