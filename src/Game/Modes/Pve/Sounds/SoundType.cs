namespace Keepfall.Game;

/// <summary>The occasions of a monster's sounds.</summary>
public enum SoundType
{
    Action,
    Dead,
    Hit,
    Move,
}
