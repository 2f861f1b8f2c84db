using System.Collections;

namespace Keepfall.Game;

/// <summary>Frame routines that bring a spin to another speed. Speeds are degrees a second, rates are shares per frame.</summary>
sealed class SpinEasing(AutoRotate autoRotate)
{
    const float CloseEnough = 5;
    const int MostPlannedSteps = 200;

    public float Speed
    {
        get => autoRotate.Speed;
        set => autoRotate.Speed = value;
    }

    public IEnumerator EaseOut(float targetSpeed, float rate = .05f)
    {
        while (MathF.Abs(Speed - targetSpeed) > CloseEnough)
        {
            Speed = float.Lerp(Speed, targetSpeed, rate);
            yield return null;
        }
    }

    /// <summary>Speeds up the way that <see cref="EaseOut"/> slows down: each step is larger than the last one by the rate.</summary>
    /// <param name="minAdd">Upper limit of the first step, in degrees a second.</param>
    public IEnumerator EaseIn(float targetSpeed, float rate, float minAdd)
    {
        var left = targetSpeed - Speed;
        var step = left * rate;
        for (var i = 0; i < MostPlannedSteps && MathF.Abs(left) > .5f && MathF.Abs(step) >= minAdd; i++)
        {
            step = left * rate;
            left -= step;
        }
        for (; MathF.Abs(Speed - targetSpeed) > CloseEnough; step *= 1 + rate)
        {
            Speed = MathF.Abs(step) > MathF.Abs(Speed - targetSpeed) ? targetSpeed : Speed + step;
            yield return null;
        }
    }
}
