namespace Keepfall.Game;

/// <summary>On slow devices, trades fight effects and smooth skeletons for frame time. Decides anew every half second.</summary>
sealed class FrameRateRule
{
    // The first window starts as if at 60 frames a second.
    int _fpsCount = 60;
    float _fpsValue = 1;

    public void Count(float frameTime)
    {
        _fpsCount++;
        _fpsValue += frameTime;
        if (_fpsValue <= .5f) return;
        // From nothing at 10 frames a second to everything at 30.
        SetQuality(Math.Clamp((_fpsCount / _fpsValue - 10) / 20, 0, 1));
        _fpsCount = 0;
        _fpsValue = 0;
    }

    /// <param name="rate">From 0 to 1, the full quality.</param>
    public static void SetQuality(float rate)
    {
        EffectManager.MAX_NO_RET_EFF_COUNT_RATE = rate;
        Skeleton.UpdateInterval = (int)MathF.Round(10 - 9 * rate);
    }
}
