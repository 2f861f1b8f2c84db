namespace Keepfall.Game;

/// <summary>Sinks from a little above its place down to it, in a loop.</summary>
public sealed class AutoUpDown : Component
{
    /// <summary>In local units.</summary>
    public float len = .1f;

    /// <summary>Seconds each way.</summary>
    public float duration = 2;

    public Ease ease;
    public LoopKind loopType = LoopKind.Yoyo;

    float y;

    protected override void OnWake() => y = Transform.LocalPosition.Y;

    protected override void OnEnable()
    {
        Prop.LocalY.Set(Transform, y + len);
        Transform.Tween(Prop.LocalY, y, duration).With(ease).Repeat(-1, loopType);
    }

    protected override void OnDisable() => Transform.StopTweens();
}
