/*
 * Tells whether enemies come by waves or by events, with a caption for each.
 */
namespace Keepfall.Game;

public enum FarmType
{
    [FarmType("按照波次")] WAVE,
    [FarmType("按照事件")] EVENT,
}
