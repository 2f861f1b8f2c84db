using System.Collections;

namespace Keepfall.Game;

/// <summary>One digit of a number on a wheel, which rolls downwards to another and slows before it stops.</summary>
public sealed class NumList : Component
{
    const int Digits = 10;

    /// <summary>How far below its place a digit leaves.</summary>
    const float Way = 160;

    /// <summary>The digit on show, and the next lower one that waits above it.</summary>
    public Label currentText = null!, nextText = null!;

    /// <summary>Its position in the number, for <see cref="callBack"/>.</summary>
    public int index;

    /// <summary>Whole turns before it slows, and the range of further turns; the upper limit isn't reached.</summary>
    public int lessMove, rangeMoveMin, rangeMoveMax;

    /// <summary>Seconds of a step at the start, by how much it can grow with each, and its limit.</summary>
    public float durationTime, addTime, maxDurationTime;

    /// <summary>Called with the index when it stops.</summary>
    [RunTime] public Action<int>? callBack;

    float currentPos, nextPos;
    int shown;

    /// <summary>Shows a digit at once.</summary>
    public void SetData(int targetId)
    {
        StopRoutines();
        Show(targetId);
    }

    public void GoToMove(int targetNum)
    {
        StopRoutines();
        StartRoutine(Roll(targetNum));
    }

    protected override void OnWake() => (currentPos, nextPos) = (currentText.Rect.AnchoredPosition.Y, nextText.Rect.AnchoredPosition.Y);

    IEnumerator Roll(int target)
    {
        var steps = (shown - target + Digits) % Digits + Digits * Rng.Range(rangeMoveMin, rangeMoveMax);
        var seconds = durationTime;
        for (var step = 0; step < steps; step++)
        {
            if (step > lessMove * Digits) seconds += Rng.Range(0, addTime);
            seconds = Math.Min(seconds, maxDurationTime);
            currentText.Rect.Tween(Prop.AnchoredY, currentPos - Way, seconds).With(Ease.Linear);
            yield return nextText.Rect.Tween(Prop.AnchoredY, currentPos, seconds).With(Ease.Linear);
            ZSoundTool.PlaySound("reel-step");
            Show((shown + Digits - 1) % Digits);
        }
        callBack?.Invoke(index);
    }

    void Show(int digit)
    {
        shown = digit;
        currentText.Text = digit.ToString();
        nextText.Text = ((digit + Digits - 1) % Digits).ToString();
        Prop.AnchoredY.Set(currentText.Rect, currentPos);
        Prop.AnchoredY.Set(nextText.Rect, nextPos);
    }
}
