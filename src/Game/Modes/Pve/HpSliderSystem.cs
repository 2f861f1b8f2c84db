namespace Keepfall.Game;

/// <summary>The health bars of monsters.</summary>
[Placeholder("exploration")]
public class HpSliderSystem
{
    /// <summary>Seconds after the last change until a bar hides.</summary>
    public static float hideTime;
    public static float hpDownSpeed;
}
