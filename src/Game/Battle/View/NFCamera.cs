namespace Keepfall.Game;

/// <summary>The camera of the fight.</summary>
public sealed class NFCamera : QelSingleton<NFCamera>
{
    public Camera cam = null!;
}
