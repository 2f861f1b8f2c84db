namespace Keepfall.Game;

/// <summary>The animation of a monster.</summary>
[Placeholder("exploration")]
public class AnimationComponent
{
    /// <summary>Minimum seconds between two hit animations.</summary>
    public static float hitTime;
}
