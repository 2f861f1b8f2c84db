namespace Keepfall.Game;

/// <summary>What a status entry changes.</summary>
public enum NFStatusType
{
    HarmAdd,
    HarmDiff,
    AttackAdd,
    AttackDiff,
    SpeedRateAdd,
    SpeedRateDiff,
}
