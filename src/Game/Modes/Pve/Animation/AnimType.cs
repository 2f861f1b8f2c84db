namespace Keepfall.Game;

/// <summary>What a monster's animation is for, the most urgent first.</summary>
public enum AnimType
{
    Skill,
    Attack,
    Dead,
    Hit,
    Standby,
}
