namespace Keepfall.Game;

/// <summary>The sides of a fight.</summary>
public enum TeamType
{
    Left,
    Right,
    Middle,
}
