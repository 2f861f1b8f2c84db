namespace Keepfall.Game;

/// <summary>Vibration strengths; the values are milliseconds.</summary>
public enum VibrateType
{
    微弱 = 20,
    弱 = 30,
    中等 = 50,
    较强 = 70,
    强 = 100,
    巨强 = 150,
}
