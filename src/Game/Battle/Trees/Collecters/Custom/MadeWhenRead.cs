namespace Keepfall.Game;

/// <summary>A collection variable that is created empty on its first read.</summary>
public abstract class MadeWhenRead<T> : CustomValue<T?> where T : class
{
    public override T GetVal()
    {
        if (base.GetVal() is { } there) return there;
        var made = Make();
        SetVal(made);
        return made;
    }

    protected abstract T Make();
}
