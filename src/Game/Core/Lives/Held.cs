namespace Keepfall.Game;

/// <summary>A reference to a pooled object that turns null when the life in which it was taken ends.</summary>
public readonly struct Held<T>(T? target) where T : class, IHasLife
{
    readonly Lifetime life = target?.Life ?? default;

    public T? Value => life.Alive ? target : null;
}

public static class Held
{
    public static Held<T> Hold<T>(this T? target) where T : class, IHasLife => new(target);
}
