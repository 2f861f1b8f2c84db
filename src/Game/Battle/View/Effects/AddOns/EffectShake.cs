namespace Keepfall.Game;

/// <summary>Shakes the fight camera whenever the effect on this object is taken from the pool.</summary>
public sealed class EffectShake : Component
{
    public int level = 1;

    /// <summary>Duration in seconds.</summary>
    public float time = .2f;

    protected override void OnEnable()
    {
        // It must not cut a tree's longer shake of the same level short.
        if (NFCamera.current is { } camera && camera.nowScreenShakeLevel < level) camera.ScreenShake(level, time, shakeAtte: 1.5f);
    }
}
