/*
 * Lets HarmNum choose between the big and the small hop where the colour alone doesn't decide.
 */
namespace Keepfall.Game;

public enum HarmHitType
{
    None,
    Small,
    Big,
}
