namespace Keepfall.Engine;

/// <summary>Writes numbers of any width, lowest bit first.</summary>
sealed class BitWriter
{
    readonly List<byte> bytes = [];
    ulong pending;
    int count;

    /// <param name="width">At most 32.</param>
    public void Write(uint value, int width)
    {
        pending |= (ulong)value << count;
        for (count += width; count >= 8; count -= 8)
        {
            bytes.Add((byte)pending);
            pending >>= 8;
        }
    }

    public byte[] End()
    {
        if (count > 0) bytes.Add((byte)pending);
        return [.. bytes];
    }
}
