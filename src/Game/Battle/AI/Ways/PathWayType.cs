namespace Keepfall.Game;

/// <summary>How a unit gets from one platform to another.</summary>
public enum PathWayType
{
    MoveLeft,
    MoveRight,
    JumpLeft,
    JumpRight,
    Jump,
}
