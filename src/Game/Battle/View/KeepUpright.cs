namespace Keepfall.Game;

/// <summary>On the look of a projectile, which turns about z alone: mirrors it for a flight to the left, so that it isn't upside down.</summary>
public sealed class KeepUpright : Component
{
    protected override void OnWake() => Object.FindAbove<NFUnit>()?.OnMyStart += shot =>
        Transform.LocalScale = Transform.LocalScale.SetY(MathF.CopySign(Transform.LocalScale.Y, shot.Transform.Right.X));
}
