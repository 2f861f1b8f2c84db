namespace Keepfall.Engine;

/// <summary>A set of <see cref="Layers"/>, one bit each. Templates list the names, "UI UI2"; a leading "-" inverts the set.</summary>
public readonly record struct LayerMask(uint Bits)
{
    public static readonly LayerMask All = new(uint.MaxValue);

    public static implicit operator LayerMask(uint bits) => new(bits);

    public static implicit operator uint(LayerMask mask) => mask.Bits;

    public static LayerMask Parse(string text)
    {
        var without = text.StartsWith('-');
        var mask = 0u;
        foreach (var name in text.TrimStart('-').Split(' ', StringSplitOptions.RemoveEmptyEntries))
            mask |= Layers.Number(name) is >= 0 and var layer ? 1u << layer : throw new FormatException($"there is no layer {name}");
        return without ? ~mask : mask;
    }
}
