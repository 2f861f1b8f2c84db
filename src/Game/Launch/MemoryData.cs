namespace Keepfall.Game;

/// <summary>How much memory a device needs for a level of quality.</summary>
[Authored]
public sealed class MemoryData
{
    public int Android_Memory;
    public int Ios_Memory;
    public int Level;
}
