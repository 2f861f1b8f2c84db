namespace Keepfall.Game;

/// <summary>The animation of a monster.</summary>
[Placeholder("exploration")]
public class AnimationComponent
{
    /// <summary>Least seconds between two flinches.</summary>
    public static float hitTime;
}
