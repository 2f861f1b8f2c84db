namespace Keepfall.Game;

/// <summary>The health bars of monsters.</summary>
[Placeholder("exploration")]
public class HpSliderSystem
{
    /// <summary>Seconds until a bar that doesn't change hides.</summary>
    public static float hideTime;
    public static float hpDownSpeed;
}
