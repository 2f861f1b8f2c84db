namespace Keepfall.Game;

/// <summary>Where the aiming arm points; animations may have a variant for each.</summary>
public enum ArmForwardType
{
    Up,
    Middle,
    Down,
}
