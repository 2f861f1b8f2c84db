namespace Keepfall.Game;

/// <summary>Lets the camera of this object see the same part of what lies beside it, also while both grow or shrink.</summary>
public sealed class ScaledCamera : Component
{
    /// <summary>Half of the height that the camera sees, in units of this object.</summary>
    public float HalfHeight { get; set; }

    protected override void OnWake() => Fit();

    protected override void OnLateFrame() => Fit();

    void Fit() => Get<Camera>()!.HalfHeight = HalfHeight * Transform.WorldScale.Y;
}
