namespace Keepfall.Game;

/// <summary>How much a device can show. All but middle and low show everything.</summary>
public enum DeviceLevel
{
    Unknow = -1,
    None,
    Hight,
    Middle,
    Low,
    VeryLow,
}
