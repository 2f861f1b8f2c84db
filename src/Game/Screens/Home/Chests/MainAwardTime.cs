namespace Keepfall.Game;

/// <summary>A duration with a label for each number and each unit, such as 1小时5分. Its template's layout closes the gaps.</summary>
public sealed class MainAwardTime : Component
{
    public Label hour1 = null!, hour2 = null!, minute1 = null!, minute2 = null!;
    public Label? second1, second2;

    /// <summary>Maximum number of units that are shown.</summary>
    public int showCount = 2;

    /// <summary>Whole days are left out.</summary>
    public void SetVal(TimeSpan span) => SetVal(span.Hours, span.Minutes, span.Seconds);

    public void SetVal(int hours, int minutes, int seconds)
    {
        var shown = 0;
        Show(hour1, hour2, hours, "小时", hours > 0);
        Show(minute1, minute2, minutes, "分", minutes > 0);
        if (second1 is not null && second2 is not null) Show(second1, second2, seconds, "秒", wanted: true);

        void Show(Label number, Label unit, int value, string name, bool wanted)
        {
            number.Object.Active = unit.Object.Active = wanted && shown++ < showCount;
            number.Text = value.ToString();
            unit.Text = name;
        }
    }
}
