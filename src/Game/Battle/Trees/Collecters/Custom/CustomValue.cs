namespace Keepfall.Game;

/// <summary>A variable that is empty when its tree or unit begins.</summary>
public abstract class CustomValue<T> : NFCollecterSetable<T>
{
    T value = default!;

    /// <summary>The value after each reset. Mutable objects must be fresh copies.</summary>
    protected virtual T Initial => default!;

    public override T GetVal() => value;

    public override void SetVal(T value) => this.value = value;

    protected override void Reset() => value = Initial;
}
