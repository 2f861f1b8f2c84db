/*
 * A pair of floats with addition and subtraction by component, also against a Vector, stored as X
 * and then Y.
 */
namespace DOzazuDezuded;

public readonly record struct Size(float X, float Y) : ISerializeable
{
    public static readonly Size One = new(1, 1);

    public static implicit operator Size(Vector other) => new(other.X, other.Y);

    public static Size operator +(Size a, Size b) => new(a.X + b.X, a.Y + b.Y);

    public static Size operator +(Size a, Vector b) => new(a.X + b.X, a.Y + b.Y);

    public static Size operator -(Size a, Size b) => new(a.X - b.X, a.Y - b.Y);

    public static Size operator -(Size a, Vector b) => new(a.X - b.X, a.Y - b.Y);

    public byte[] _Serialize(TypeIds ids) => [.. Bytes(X), .. Bytes(Y)];

    /// <summary>
    /// The struct is readonly, so the result is a new Size and this one stays as it was; callers
    /// must use the returned value.
    /// </summary>
    public object _UnSerialize(byte[] payload, TypesById types) => new Size(BitConverter.ToSingle(payload), BitConverter.ToSingle(payload, sizeof(float)));
}
