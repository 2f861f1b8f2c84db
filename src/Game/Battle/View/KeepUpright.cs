namespace Keepfall.Game;

/// <summary>Mirrors the pictures of a projectile that flies to the left; its rotation alone would turn them upside down.</summary>
public sealed class KeepUpright : Component
{
    protected override void OnWake() => Object.FindAbove<NFUnit>()?.OnMyStart += shot =>
        Transform.LocalScale = Transform.LocalScale.SetY(MathF.CopySign(Transform.LocalScale.Y, shot.Transform.Right.X));
}
