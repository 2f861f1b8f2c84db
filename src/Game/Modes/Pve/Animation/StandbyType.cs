/*
 * Decides whether SetStandbyType picks the walking or the standing animation.
 */
namespace Keepfall.Game;

public enum StandbyType
{
    Idle,
    Forward,
}
