/*
 * Wraps a type that may be null, converts to and from it implicitly, and compares by the type
 * held. It is stored as the type's id in the table, not as its name; no type becomes an empty
 * payload, which reads back as null.
 */
namespace DOzazuDezuded;

/// <summary>A stored reference to a type, or to none.</summary>
public struct SType(Type? type) : ISerializeable, IEquatable<SType>
{
    /// <summary>The hash of a reference to no type.</summary>
    const int HashBase = 2049151605;

    public Type? Type { get; set; } = type;

    public static implicit operator SType(Type? type) => new(type);

    public static implicit operator Type?(SType type) => type.Type;

    public static bool operator ==(SType a, SType b) => a.Equals(b);

    public static bool operator !=(SType a, SType b) => !a.Equals(b);

    public readonly byte[] _Serialize(TypeIds ids) => SerializeBaseTypeData(Type, ids);

    public object _UnSerialize(byte[] payload, TypesById types)
    {
        var position = 0;
        Type = (Type?)UnSerializeBaseTypeData(payload, typeof(Type), ref position, types);
        return this;
    }

    public readonly bool Equals(SType other) => Type == other.Type;

    public override readonly bool Equals(object? other) => other is SType type && Equals(type);

    /// <summary>
    /// A type's hash above 98332042 takes the sum past the largest int; unchecked lets it wrap
    /// instead of throwing.
    /// </summary>
    public override readonly int GetHashCode() => unchecked((Type?.GetHashCode() ?? 0) + HashBase);

    public override readonly string ToString() => $"{typeof(SType).FullName}\r\n{Type?.FullName ?? "NULL"}";
}
