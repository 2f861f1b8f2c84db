namespace Keepfall.Game;

/// <summary>A variable that begins with a configured value.</summary>
public abstract class ConfiguredValue<T> : CustomValue<T>
{
    [NFParam] public T val = default!;

    protected override T Initial => val;
}
