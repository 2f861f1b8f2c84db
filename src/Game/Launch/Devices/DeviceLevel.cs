namespace Keepfall.Game;

/// <summary>The graphics level. Only <see cref="Middle"/> and <see cref="Low"/> leave effects out.</summary>
public enum DeviceLevel
{
    Unknow = -1,
    None,
    Hight,
    Middle,
    Low,
    VeryLow,
}
