/*
 * Chooses whether an enemy's waves go on without end or are limited.
 */
namespace Keepfall.Game;

public enum FarmWaveType
{
    [FarmType("无限波")] INFINITE,
    [FarmType("有限波次")] REPEATE,
}
