namespace Keepfall.Game;

/// <summary>Grows and shrinks in a loop.</summary>
public sealed class AutoScale : Component
{
    /// <summary>Seconds each way.</summary>
    public float time = .3f;

    public float scale = 1.5f;

    protected override void OnStart() => Transform.Tween(Prop.Scale, new(scale), time).With(Ease.ExpoIn).Repeat(-1, LoopKind.Yoyo);
}
