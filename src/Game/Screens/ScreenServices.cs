namespace Keepfall.Game;

/// <summary>Shortcuts to the services that exist as long as a screen behind the login is open.</summary>
static class ScreenServices
{
    public static ZUserData Player => ZUserData.instance!;

    public static ZUITool Ui => ZUITool.instance!;

    public static bool InTournament => GamePara.widgetEntranceType == WidgetEntranceType.锦标赛;

    /// <summary>Starts the practice fight.</summary>
    /// <param name="from">Decides which screen the player returns to.</param>
    /// <param name="hero">Takes the place of the hero that the player plays.</param>
    public static void StartPractice(GamePara.ExerciseBattleType from, int? hero = null)
    {
        var openedFor = ZWidgetBase.openedFor;
        if (!LoadingConfig.StartFight(LoadingConfig.TrainingGround(GamePara.FIGHT_TYPE_SINGLE, startFight: false, hero))) return;
        GamePara.currentExerciseBattleType = from;
        GamePara.exerciseOpenedFor = openedFor;
        Player.matchType = GamePara.FIGHT_TYPE_SINGLE;
    }
}
