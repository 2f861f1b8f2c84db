/*
 * Holds the level in pause while its goals and a count-down are shown, then lets it run. Launch
 * pauses the level and starts StartShowTask, which waits for the tutorial, has TextTask write the
 * goals (an endless level has none shown), counts down and lifts the pause. OnFrame gathers
 * presses in skips, which the routine clears before each stage that can be cut short. Launch needs
 * the level's controller to exist already, as the pause is set on it.
 */
using System.Collections;

namespace Keepfall.Game;

/// <summary>Opens a level of the castle challenge: the goals are written one after another, then it counts down. The level waits meanwhile.</summary>
public sealed class CastleCoreStartShow : Component
{
    /// <summary>Seconds after which the goals go without a click.</summary>
    const float ReadTime = 2;

    /// <summary>
    /// A picture is gone after CountShown + CountLeaves = .8 seconds, within its Beat of 1, so the
    /// next one can reuse the same image.
    /// </summary>
    const float LineTime = .1f, PanelFade = .15f, CountFade = .3f, Beat = 1, CountShown = .6f, CountLeaves = .2f;

    Routine? textcoro;
    bool skips;

    /// <summary>The count-down picture, with the pictures that it shows.</summary>
    public Image img_timer = null!;
    public Sprite[] sps_timer = [];

    /// <summary>Opens behind each picture.</summary>
    public Image ring = null!;

    /// <summary>The template of a goal's row, which has one text, and where the rows go.</summary>
    public SceneObject text_condition = null!, rect_labelP = null!;

    /// <summary>The panel of goals, and the count-down.</summary>
    public CanvasGroup group = null!, timerGroup = null!;

    public SceneObject trans_effP = null!;

    /// <summary>Set by the tutorial: the show waits.</summary>
    [RunTime] public bool waitNovice;

    static CastleCoreStartShow() => World.OnReset(static () => Current = null);

    public static CastleCoreStartShow? Current { get; private set; }

    /// <summary>The fight proper has begun.</summary>
    [RunTime] public bool startOver { get; private set; }

    public void Launch()
    {
        Object.Active = true;
        CastleCoreController.Current?.PauseRoutine = true;
        group.Alpha = timerGroup.Alpha = 0;
        StartRoutine(StartShowTask());
    }

    protected override void OnWake() => Current = this;

    protected override void OnDestroy()
    {
        // A newer instance may have taken Current already; only the own entry is cleared.
        if (Current == this) Current = null;
    }

    /// <summary>
    /// Collects presses until the routine clears them, so one isn't lost between two of its checks.
    /// </summary>
    protected override void OnFrame() => skips |= Pointer.WentDown(PointerButton.Left) || Keys.WentDown(Key.Space);

    /// <summary>What the stars ask for, numbered. Of several conditions to win only the first is told.</summary>
    public static List<string> GoalsOf(LevelConfigData level)
    {
        var texts = new List<string>();
        var asksToWin = false;
        foreach (var goal in level.levelConditions)
        {
            // Numbers come from the texts added so far, so a skipped goal leaves no gap: win, win,
            // other gives 1 and 2.
            if (goal.conditionType == LevelCondition.ConditionType.Win && asksToWin) continue;
            asksToWin |= goal.conditionType == LevelCondition.ConditionType.Win;
            texts.Add($"{texts.Count + 1}.{goal.GetDescription()}");
        }
        return texts;
    }

    IEnumerator StartShowTask()
    {
        yield return null;
        var guide = Novice.GetGuiderID(false);
        yield return guide;
        if (guide.data is int id and not Novice.NO_GUIDE && Novice.JudgeNoviceIsNotRunning()) Novice.StartNovice(id);
        while (waitNovice) yield return null;
        // The waits above can outlast the level; without one there is nothing to show or resume.
        if (CastleCoreController.Current is not { } mode) yield break;
        if (mode.LevelType != CastleCoreController.Endless)
        {
            var goals = GoalsOf(mode.levelConfigData);
            var lines = goals.ConvertAll(_ => MakeLine());
            skips = false;
            textcoro = StartRoutine(TextTask(lines, goals));
            while (textcoro.Running && !skips) yield return null;
            // A press can stop the writing halfway, with the panel still clear, so the panel and
            // all the texts are then set to their final state.
            textcoro.Stop();
            group.Alpha = 1;
            foreach (var (line, goal) in lines.Zip(goals)) line.Text = goal;
            // The press that cut the writing short must not end the reading time too.
            skips = false;
            for (var waited = 0f; waited < ReadTime && !skips; waited += Time.Delta) yield return null;
            group.Tween(Prop.GroupAlpha, 0, CountLeaves);
        }
        timerGroup.Tween(Prop.GroupAlpha, 1, CountFade);
        // Lasts as long as the goals' panel takes to fade, so the first picture comes after it.
        yield return new WaitSeconds(CountLeaves);

        foreach (var (i, picture) in sps_timer.Index())
        {
            if (i == sps_timer.Length - 1) ZResTool.ShowEffect("UI_PVE_Victory03", trans_effP);
            // Counts down to 0: with three pictures the sounds get 2, 1 and 0, and the effect
            // above comes with the last.
            ZSoundTool.PlayCountDownSound(sps_timer.Length - 1 - i);
            ShowCount(picture);
            yield return new WaitSeconds(Beat);
        }
        mode.PauseRoutine = false;
        startOver = true;
        CastleCoreWidget.instance?.ShowUI(1);
        timerGroup.Tween(Prop.GroupAlpha, 0, CountLeaves).WhenDone(() => Object.Active = false);
    }

    IEnumerator TextTask(List<Label> lines, List<string> goals)
    {
        const float Before = .5f, After = .65f, Between = .02f;
        yield return new WaitSeconds(Before);
        group.Tween(Prop.GroupAlpha, 1, PanelFade);
        // Counted from the start of the fade, which takes .15, so the panel stands empty for .5
        // seconds before the first line.
        yield return new WaitSeconds(After);
        foreach (var (line, goal) in lines.Zip(goals))
        {
            yield return Tween.Text(() => line.Text, text => line.Text = text, goal, LineTime, line);
            yield return new WaitSeconds(Between);
        }
    }

    Label MakeLine()
    {
        var row = text_condition.Copy(rect_labelP);
        row.Active = true;
        var line = row.FindBelow<Label>()!;
        line.Text = "";
        return line;
    }

    void ShowCount(Sprite picture)
    {
        img_timer.Sprite = picture;
        img_timer.TakeSpriteSize();
        // The previous picture's tweens left both images at alpha 0, so colour and scale start
        // afresh each time.
        img_timer.Color = ring.Color = Color.White;
        img_timer.Transform.LocalScale = new(.6f);
        img_timer.Transform.Tween(Prop.Zoom, 1, CountLeaves).With(Ease.BackOut);
        img_timer.Tween(Prop.Alpha, 0, CountLeaves).After(CountShown);
        ring.Transform.LocalScale = new(.4f);
        ring.Transform.Tween(Prop.Zoom, 1.3f, CountShown).With(Ease.CubicOut);
        ring.Tween(Prop.Alpha, 0, CountShown);
    }
}
