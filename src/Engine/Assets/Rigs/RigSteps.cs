namespace Keepfall.Engine;

/// <summary>Values that hold until the next key; the first also holds before it.</summary>
public sealed record RigSteps(float[] Times, int[] Values)
{
    public int At(float time)
    {
        var at = 0;
        while (at + 1 < Times.Length && Times[at + 1] <= time) at++;
        return Values[at];
    }

    internal static RigSteps? Read(AssetReader reader) => reader.ReadBoolean()
        ? new(reader.ReadArray(r => r.ReadSingle()), reader.ReadArray(r => (int)r.ReadInt16()))
        : null;
}
