namespace Keepfall.Game;

/// <summary>The values of "servant_castle_state": what a road does with a unit. Trees and scripts read and write them too.</summary>
public static class RoadState
{
    /// <summary>Stands still; also that of a unit whose row has no state.</summary>
    public const int None = -1;

    /// <summary>Walks until an opponent is within reach.</summary>
    public const int Walking = 0;

    /// <summary>Stands and attacks.</summary>
    public const int Attacking = 1;

    /// <summary>Has lost its opponent: walks on like <see cref="Walking"/>.</summary>
    public const int Resuming = 2;

    /// <summary>A castle part.</summary>
    public const int Part = 3;

    /// <summary>Walks on whatever it meets.</summary>
    public const int Rolling = 4;

    /// <summary>Its own script moves it.</summary>
    public const int Scripted = 5;

    /// <summary>A scene item: stands, and nobody attacks it.</summary>
    public const int SceneItem = 6;

    public const int Held = 7;
}
