namespace Keepfall.Game;

/// <summary>What exists whenever a screen behind the login is open.</summary>
static class ScreenServices
{
    public static ZUserData Player => ZUserData.instance!;

    public static ZUITool Ui => ZUITool.instance!;

    public static bool InTournament => GamePara.widgetEntranceType == WidgetEntranceType.锦标赛;

    /// <summary>Goes back to the screen that the player came from, or home.</summary>
    public static void GoBack()
    {
        if (Ui.HasOldSkipWidget()) Ui.BackOldSkipWidget();
        else Ui.SkipWidget(SystemType.主界面);
    }
}
