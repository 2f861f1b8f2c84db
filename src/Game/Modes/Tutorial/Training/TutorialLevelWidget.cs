/*
 * Shows the stages of a training level over the fight, driven by TutorialLevelController.
 * OpenBackTasks types out the list of tasks; a click, or the end of the typing, shrinks it into
 * the panel that SetTask fills. ShowResult then replaces the panel, and CreatAward adds the prizes
 * of a win. The controller's routines poll backTaskButtonClicked and resultClosed to go on, and
 * neither flag is ever set back, so one instance serves one level.
 */
using System.Collections;
using TaskData = Keepfall.Game.TutorialLevelController.TaskData;

namespace Keepfall.Game;

/// <summary>
/// Lies over the fight screen during a training level: first the list of tasks, then a small panel that follows them, at the end the result.
/// </summary>
public sealed class TutorialLevelWidget : ZWidget<TutorialLevelWidget>
{
    /// <summary>Seconds in which the list shrinks into the panel.</summary>
    const float CloseTime = .7f;

    /// <summary>Letters a second.</summary>
    const float TypingSpeed = 30;

    /// <summary>Seconds after each line; and until the list closes by itself.</summary>
    const float LinePause = .5f, ReadingTime = 5;

    /// <summary>
    /// Seconds before the first prize appears, and after each one.
    /// </summary>
    const float PrizeDelay = .8f, PrizePause = .25f;

    /// <summary>The list of tasks, which moves as a whole.</summary>
    public UiRect backGroundLayout = null!;
    public SceneObject backTasks = null!;
    public TutorialLevelTaskLine backTask = null!;
    public Image backMaskImg = null!;

    /// <summary>Covers the fight and closes the list.</summary>
    public Button backTaskButton = null!;

    /// <summary>Lies on that of the fight, which the list covers.</summary>
    public Button leaveButton = null!;

    /// <summary>What the player has to do, beside the fight.</summary>
    public CanvasGroup missionCanvasGroup = null!;
    public SceneObject missionLayout = null!;
    public TutorialLevelTaskLine missionTask = null!;
    public TutorialTip progressTip = null!;

    public CanvasGroup resultCanvasGroup = null!;
    public Button resultButton = null!;
    public SceneObject winMood = null!, loseMood = null!, resultLayout = null!, go_award = null!, text_noAward = null!;
    public TutorialLevelTaskLine resultTask = null!;
    public AwardTemp award = null!;

    /// <summary>
    /// The controller holds the fight still until this is true.
    /// </summary>
    public bool backTaskButtonClicked { get; private set; }

    /// <summary>
    /// The controller ends the fight once this is set or the widget is gone.
    /// </summary>
    public bool resultClosed { get; private set; }

    public void OpenBackTasks(IReadOnlyCollection<TaskData> tasks)
    {
        SetTask(tasks);
        backGroundLayout.Object.Active = true;
        backGroundLayout.ScaleFrom(0, 1).With(Ease.BackOut).WhenDone(() => StartRoutine(TypeTitles(tasks)));
    }

    /// <summary>
    /// Runs again whenever a task's text has changed. Load leaves a seal alone whose sprite stays
    /// the same, so a mere change of count doesn't replay its animation.
    /// </summary>
    public void SetTask(IReadOnlyCollection<TaskData> tasks)
    {
        foreach (var (index, (line, task)) in missionLayout.Fill(missionTask, tasks).Index()) line.Load($"{index + 1}. {task.ProgressText()}", task.complete);
    }

    public void ShowProgress(string label)
    {
        // While the list is open the tip would compete with it; once ShowResult has switched the
        // tip off, late changes are dropped here.
        if (backTaskButtonClicked && progressTip.Object.Active) progressTip.Show(label);
    }

    public void ShowResult(bool won, IReadOnlyCollection<TaskData> tasks)
    {
        missionCanvasGroup.Object.Active = progressTip.Object.Active = false;
        resultCanvasGroup.Object.Active = true;
        (won ? winMood : loseMood).Active = true;
        ZSoundTool.PlaySound(won ? "Guide1_EF5_Win" : "Match_lose");
        // Only a lost level lists its tasks, to show which ones failed or stayed open.
        if (!won)
            foreach (var (index, (line, task)) in resultLayout.Fill(resultTask, tasks).Index()) line.Load($"{index + 1}.{task.ProgressText()}", task.complete);
        resultCanvasGroup.FadeIn();
    }

    /// <summary>Shows what the win has brought. A level that was won before brings nothing.</summary>
    public void CreatAward(IReadOnlyCollection<Prize> prizes)
    {
        text_noAward.Active = prizes.Count == 0;
        StartRoutine(ShowPrizes());

        IEnumerator ShowPrizes()
        {
            yield return new WaitSeconds(PrizeDelay);
            foreach (var prize in prizes)
            {
                var tile = award.Copy(go_award);
                tile.Load(prize, showCount: true);
                tile.Transform.ScaleFrom(2, .2f).With(Ease.CubicIn);
                yield return new WaitSeconds(PrizePause);
            }
        }
    }

    protected override void OnWake()
    {
        base.OnWake();
        backTaskButton.Clicked += BackTaskButtonClick;
        leaveButton.Clicked += static () => GameWidget.instance?.OnClickExitBtn();
        resultButton.Clicked += () => resultClosed = true;
    }

    protected override void OnFrame()
    {
        if (GameWidget.instance is null) Close();
    }

    IEnumerator TypeTitles(IReadOnlyCollection<TaskData> tasks)
    {
        foreach (var (index, task) in tasks.Index())
        {
            // Checked between lines only: after a click, the line being typed still runs to its
            // end while the list shrinks.
            if (backTaskButtonClicked) yield break;
            var line = backTask.Copy(backTasks);
            ZSoundTool.PlaySound("pencil");
            var text = $"{index + 1}. {task.taskTitleExplan}";
            // Counts letters in fractions: at 60 frames a second each frame adds half a letter, so
            // 30 letters take about a second. The loop stops short of the full length, which is
            // why the whole text is loaded once more after it.
            for (var shown = 0f; shown < text.Length; shown += TypingSpeed * Time.Delta)
            {
                line.Load(text[..(int)shown], complete: null);
                yield return null;
            }
            line.Load(text, complete: null);
            yield return new WaitSeconds(LinePause);
        }
        yield return new WaitSeconds(ReadingTime);
        BackTaskButtonClick();
    }

    public void BackTaskButtonClick()
    {
        // Both the button and the end of TypeTitles come here; the second call must not start the
        // tweens again.
        if (backTaskButtonClicked) return;
        backTaskButtonClicked = true;
        backTaskButton.Object.Active = false;
        ZSoundTool.PlaySound("Panel_Close");
        // An opening tween that still runs would work against the shrinking.
        backGroundLayout.StopTweens();
        backGroundLayout.Tween(Prop.Position, missionLayout.Transform.Position, CloseTime).With(Ease.CubicIn);
        backGroundLayout.Tween(Prop.Scale, System.Numerics.Vector3.Zero, CloseTime).With(Ease.SineIn);
        backMaskImg.Tween(Prop.Alpha, 0, .3f);
        missionCanvasGroup.Object.Active = true;
        missionCanvasGroup.Alpha = 0;
        // Starts at 0.6 s, just before the list is gone at 0.7 s, and ends at 1.1 s, within the
        // 1.5 s that the controller waits before the fight runs.
        missionCanvasGroup.Tween(Prop.GroupAlpha, 1, .5f).After(CloseTime - .1f);
    }
}
