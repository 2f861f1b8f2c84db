/*
 * An immutable pair of floats that adds and subtracts part by part, with a Vector or a Size on the
 * right.
 */
namespace DOzazuDezuded;

public readonly record struct Vector(float X, float Y) : ISerializeable
{
    public static implicit operator Vector(Size other) => new(other.X, other.Y);

    public static Vector operator +(Vector a, Vector b) => new(a.X + b.X, a.Y + b.Y);

    public static Vector operator +(Vector a, Size b) => new(a.X + b.X, a.Y + b.Y);

    public static Vector operator -(Vector a, Vector b) => new(a.X - b.X, a.Y - b.Y);

    public static Vector operator -(Vector a, Size b) => new(a.X - b.X, a.Y - b.Y);

    public byte[] _Serialize(TypeIds ids) => [.. Bytes(X), .. Bytes(Y)];

    /// <summary>
    /// Gives a new Vector and leaves this one alone: X from byte 0, Y from byte 4.
    /// </summary>
    public object _UnSerialize(byte[] payload, TypesById types) => new Vector(BitConverter.ToSingle(payload), BitConverter.ToSingle(payload, sizeof(float)));
}
