namespace Keepfall.Engine;

public enum ParameterKind
{
    Bool,
    Int,
    Float,
    /// <summary>Set until a transition uses it up.</summary>
    Trigger,
}

/// <summary>A value by which a <see cref="StateAnimator"/> decides.</summary>
[Authored]
public sealed class AnimatorParameter
{
    public string Name { get; set; } = "";
    public ParameterKind Kind { get; set; }

    /// <summary>Initial value; for bools and triggers 1 is on.</summary>
    public float Value { get; set; }
}
