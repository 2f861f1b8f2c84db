namespace Keepfall.Game;

/// <summary>The panel of the seven-day tasks.</summary>
[Placeholder("activities")]
public static class SevenDayTask
{
    public enum SevenDayTaskSelectButType { 第一天 = 1, 第二天, 第三天, 第四天, 第五天, 第六天, 第七天 }

    /// <summary>Redraws the panel if it is open.</summary>
    public static void FlushDayTypeTask() => AllActivityDialog.FlushActivityUI(SystemType.七日任务);
}
