namespace Keepfall.Game;

/// <summary>An effect that shrinks onto its target as it appears.</summary>
public sealed class LockMark : Component
{
    const float StartSize = 1.6f, Seconds = .5f;

    float age;

    protected override void OnEnable() => age = 0;

    protected override void OnLateFrame()
    {
        age += Time.Delta;
        Transform.LocalScale = new(float.Lerp(StartSize, 1, MathF.Min(1, age / Seconds)));
    }
}
