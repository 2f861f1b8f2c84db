namespace Keepfall.Engine;

/// <summary>
/// A state of the <see cref="StateAnimator"/> above, named like its object. It shows a clip or an animation of the skeleton, or only
/// lets its time pass. The ways out of a state named "Any" count in all states of its layer.
/// </summary>
public sealed class AnimatorState : Component
{
    public const string Any = "Any";

    public int Layer { get; set; }

    /// <summary>A clip of the animator's <see cref="ClipPlayer"/>, or an animation of its <see cref="Skeleton"/>, which plays on the layer's track.</summary>
    public string Animation { get; set; } = "";

    /// <summary>Without one, as long as its animation.</summary>
    public float Duration { get; set; }

    public bool Loop { get; set; }

    public float Speed { get; set; } = 1;

    public TimedCall[] Calls { get; set; } = [];

    public StateChange[] Next { get; set; } = [];
}
