namespace Keepfall.Engine;

/// <summary>
/// A state of the <see cref="StateAnimator"/> above, named after its object. It plays a clip or a skeleton animation, or just waits. Transitions of a
/// state named "Any" apply in every state of its layer.
/// </summary>
public sealed class AnimatorState : Component
{
    public const string Any = "Any";

    public int Layer { get; set; }

    /// <summary>A clip of the animator's <see cref="ClipPlayer"/>, or an animation of its <see cref="Skeleton"/>, which plays on the layer's track.</summary>
    public string Animation { get; set; } = "";

    /// <summary>Seconds; 0 uses the animation's length.</summary>
    public float Duration { get; set; }

    public bool Loop { get; set; }

    public float Speed { get; set; } = 1;

    public TimedCall[] Calls { get; set; } = [];

    public StateChange[] Next { get; set; } = [];
}
