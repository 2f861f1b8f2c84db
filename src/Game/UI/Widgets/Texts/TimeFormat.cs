namespace Keepfall.Game;

/// <summary>Shows a duration with separate labels for numbers and units: 1 小时 5 分钟.</summary>
public sealed class TimeFormat : Component
{
    // The number of each part, and its unit.
    public Label hour1 = null!, hour2 = null!, minute1 = null!, minute2 = null!;
    public Label? second1, second2;

    /// <summary>How many parts are shown at most.</summary>
    public int showCount = 2;

    public void SetVal(TimeSpan timeSpan)
    {
        var left = showCount;
        Show(hour1, hour2, (int)timeSpan.TotalHours, "小时", timeSpan.TotalHours >= 1);
        Show(minute1, minute2, timeSpan.Minutes, "分钟", timeSpan >= TimeSpan.Zero);
        Show(second1, second2, timeSpan.Seconds, "秒钟", timeSpan >= TimeSpan.Zero);

        void Show(Label? number, Label? unit, int value, string name, bool worth)
        {
            var shown = worth && left > 0;
            number?.Text = shown ? value.ToString() : "";
            unit?.Text = shown ? name : "";
            if (shown) left--;
        }
    }
}
