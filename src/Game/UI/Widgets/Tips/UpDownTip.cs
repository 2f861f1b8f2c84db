/*
 * Moves its own transform back and forth between two local positions while enabled; enabling
 * starts again from the first position, and disabling stops the tween where it is.
 */
using System.Numerics;

namespace Keepfall.Game;

/// <summary>An arrow that bobs between two places.</summary>
public sealed class UpDownTip : Component
{
    public Vector3 fromLocalPos;
    public Vector2 toLocalPos;

    /// <summary>Seconds each way.</summary>
    public float loopTime;

    Tween tween;

    public void CloseTween() => tween.Stop();

    protected override void OnEnable()
    {
        CloseTween();
        Transform.LocalPosition = fromLocalPos;
        tween = Transform.Tween(Prop.LocalPosition, toLocalPos.WithZ(), loopTime).Repeat(-1, LoopKind.Yoyo);
    }

    protected override void OnDisable() => CloseTween();
}
