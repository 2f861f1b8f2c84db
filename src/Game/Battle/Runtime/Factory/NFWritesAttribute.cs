namespace Keepfall.Game;

/// <summary>A parameter that names a <typeparamref name="T"/> to set.</summary>
public sealed class NFWritesAttribute<T>() : NFValueNameAttribute(typeof(T), writes: true);
