namespace Keepfall.Game;

/// <summary>A parameter that names a <typeparamref name="T"/> to read.</summary>
public sealed class NFReadsAttribute<T>() : NFValueNameAttribute(typeof(T), writes: false);
