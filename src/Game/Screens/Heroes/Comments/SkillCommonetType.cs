/*
 * Numbers the kinds of comment in an unbroken sequence from Hot, because a row uses the distance
 * from Hot as an index, and the number itself is sent along with a like.
 */
namespace Keepfall.Game;

public enum SkillCommonetType
{
    Hot = 1,
    My,
    CurrentNew,
}
