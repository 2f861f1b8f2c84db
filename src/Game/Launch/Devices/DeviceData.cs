namespace Keepfall.Game;

/// <summary>A device model or a graphics card, and how much it can show.</summary>
[Authored]
public sealed class DeviceData
{
    /// <summary>How its name begins.</summary>
    public string name = "";
    public int level;
}
