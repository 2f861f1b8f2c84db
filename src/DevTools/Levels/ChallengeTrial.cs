/*
 * Loads a training level with a seeded fight, then waits in Think until both the level's
 * controller and its screen exist. At that point it presses the screen's back button once and
 * hands the role to the AI. The outcome is read from the controller, the time from the fight's
 * countdown.
 */
namespace Keepfall.Game;

/// <summary>A training level that the computer plays for the pupil.</summary>
public sealed class ChallengeTrial : LevelTrial
{
    /// <summary>How well the pupil is played, of 6.</summary>
    const int Skill = 4;

    /// <summary>
    /// Kept so that Mode can ignore a controller left by an earlier level, whose result would
    /// otherwise count here.
    /// </summary>
    readonly TutorialLevelController? previous = TutorialLevelController.current;
    bool begun;

    public ChallengeTrial(int level, int seed)
    {
        HeadlessFight.Prepare();
        HeadlessFight.Load(LoadingConfig.NoviceTrainingSessionData(ChallengeLevelData.HeroOf(GamePara.smallChallengeConfig[level]), level), seed);
    }

    public override bool IsOver => Mode is { Won: not null };

    public override bool IsWon => Mode is { Won: true };

    public override float Seconds => begun && NFFightSync.current is { } sync ? sync.startCountdown : 0;

    public override object? Details =>
        Mode?.Watches.Select(static watch => new { Task = watch.Task.taskTitleExplan, Counted = watch.Count, Done = watch.Task.complete });

    /// <summary>Null until the level's fight has loaded.</summary>
    TutorialLevelController? Mode => TutorialLevelController.current is { } current && current != previous ? current : null;

    public override void Think()
    {
        // Called before every frame, so begun keeps the takeover from repeating.
        if (begun || Mode is null || TutorialLevelWidget.instance is not { } screen) return;
        screen.BackTaskButtonClick();
        begun = true;
        New1v1AI.TakeOver(NFController.current!.role!, Skill);
    }
}
