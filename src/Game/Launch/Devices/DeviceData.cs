namespace Keepfall.Game;

/// <summary>The graphics level of a device model or graphics card.</summary>
[Authored]
public sealed class DeviceData
{
    /// <summary>The start of its name.</summary>
    public string name = "";

    /// <summary>A <see cref="DeviceLevel"/>.</summary>
    public int level;
}
