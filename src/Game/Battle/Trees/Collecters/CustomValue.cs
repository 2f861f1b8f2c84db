namespace Keepfall.Game;

/// <summary>A variable that begins each life with its configured value.</summary>
public abstract class CustomValue<T> : NFCollecterSetable<T>
{
    [NFParam] public T val = default!;

    T _val = default!;

    public override T GetVal() => val;

    public override void SetVal(T value) => val = value;

    protected override void Reset(bool isNew)
    {
        if (isNew) _val = val;
        else val = _val;
    }
}
