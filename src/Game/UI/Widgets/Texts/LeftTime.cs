namespace Keepfall.Game;

/// <summary>Shows how much time is left, in its largest units: 1天5小时, 3分7秒.</summary>
public sealed class LeftTime : Component
{
    public Label text = null!;

    /// <summary>How many units are shown at most.</summary>
    public int showCount = 2;

    public void SetVal(TimeSpan ts) => SetVal(ts.Days, ts.Hours, ts.Minutes, ts.Seconds);

    public void SetVal(int day, int hour, int minute, int second)
    {
        var (shown, count) = ("", 0);
        Show(day, "天", day > 0);
        Show(hour, "小时", hour > 0);
        // From here on zeros count too: 5小时0分, 0分7秒.
        Show(minute, "分", minute >= 0);
        Show(second, "秒", second >= 0);
        text.Text = shown;

        void Show(int value, string unit, bool worth)
        {
            if (!worth || count == showCount) return;
            shown += value + unit;
            count++;
        }
    }
}
