namespace Keepfall.Game;

/// <summary>A variable for a list or the like. Whoever first reads it gets an empty one to fill.</summary>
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
