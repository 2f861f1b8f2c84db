using System.Collections;

namespace Keepfall.Game;

/// <summary>The fight's clock.</summary>
public sealed class GWTopTimeController : Component
{
    /// <summary>Seconds between two flashes in a special stage: of the window's edges, and of the clock.</summary>
    const float EdgePeriod = 11, LightPeriod = 3.6f;

    Routine? _lightRoutine;

    /// <summary>Minutes, tens of seconds, seconds.</summary>
    public Label topTime_Num1 = null!, topTime_Num2 = null!, topTime_Num3 = null!;

    public Label tipLabel = null!;
    public Image img_timeLight = null!;

    /// <param name="t">Whole seconds. From eleven minutes on, only the last digit of the minutes is shown.</param>
    public void ShowTime(int t)
    {
        topTime_Num1.Text = HudNumbers.Whole(t < 660 ? t / 60 : t / 60 % 10);
        topTime_Num2.Text = HudNumbers.Whole(t % 60 / 10);
        topTime_Num3.Text = HudNumbers.Whole(t % 10);
    }

    public void SetTipContext(string text, Color color) => (tipLabel.Text, tipLabel.Color) = (text, color);

    /// <summary>Lights the clock up to the end of the fight.</summary>
    /// <param name="flashes">With the window's edges; else the light is steady.</param>
    public void ShowShakeTask(bool flashes = true)
    {
        img_timeLight.Appear();
        StopRoutine(_lightRoutine);
        if (flashes && Running) _lightRoutine = StartRoutine(FlashTask());
    }

    IEnumerator FlashTask()
    {
        for (float sinceEdge = EdgePeriod, sinceLight = 0; ; sinceEdge += Time.Delta, sinceLight += Time.Delta)
        {
            if (sinceEdge >= EdgePeriod)
            {
                sinceEdge = 0;
                GameWidget.instance?.ShowRedCircleTip(enterTime: .8f, exitTime: .8f, delay: 0, strength: .5f);
            }
            if (sinceLight >= LightPeriod)
            {
                sinceLight = 0;
                img_timeLight.Appear();
                img_timeLight.Tween(Prop.Alpha, 0, 1.6f).With(Ease.CubicIn);
            }
            yield return null;
        }
    }
}
