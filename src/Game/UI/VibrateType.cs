namespace Keepfall.Game;

/// <summary>How strongly the device vibrates: for so many milliseconds.</summary>
public enum VibrateType
{
    微弱 = 20,
    弱 = 30,
    中等 = 50,
    较强 = 70,
    强 = 100,
    巨强 = 150,
}
