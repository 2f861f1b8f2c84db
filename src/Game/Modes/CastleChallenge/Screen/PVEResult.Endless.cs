/*
 * Counts up the four figures of an endless run one after another, then reveals their total. Load
 * calls EndlessTask, which prepares the labels and hands back the CountUp routine for Reveal to
 * run after the fade.
 */
using System.Collections;

namespace Keepfall.Game;

/// <summary>The score of an endless level, which counts up.</summary>
public sealed partial class PVEResult
{
    const float CountTime = 1, CountGap = .7f, TotalPause = .5f;

    public Label killEnemyCountText = null!, killEnemyScoreText = null!, fightTimeCountText = null!, fightTimeScoreText = null!, totalScoreText = null!;

    /// <summary>Begins at 0 while the screen still fades in.</summary>
    IEnumerator EndlessTask(Hashtable result)
    {
        (Label Text, string Title, int Value, Func<int, string> Format)[] figures =
        [
            (killEnemyCountText, "击败怪物：", result.GetVal("killEnemyCount", 0), Plain),
            (killEnemyScoreText, "得分：", result.GetVal("killEnemyScore", 0), Plain),
            (fightTimeCountText, "战斗时间：", result.GetVal("fightTimeValue", 0), CastleCoreWidget.ChangeTimeString),
            (fightTimeScoreText, "得分：", result.GetVal("fightTimeScore", 0), Plain),
        ];
        // This method is no iterator, so the zeros are set during the call itself; the body of
        // CountUp waits until its routine is started.
        foreach (var (text, title, _, format) in figures) text.Text = title + format(0);
        totalScoreText.Object.Active = false;
        return CountUp(figures);

        static string Plain(int value) => $"{value}";
    }

    IEnumerator CountUp((Label Text, string Title, int Value, Func<int, string> Format)[] figures)
    {
        ZSoundTool.PlaySound("Match_win");
        Routine? last = null;
        foreach (var (text, title, value, format) in figures)
        {
            // Counts last 1 second but start 0.7 apart, so neighbours overlap by about 0.3.
            last = StartRoutine(ChangeToTask(value, title, text, format));
            yield return new WaitSeconds(CountGap);
        }
        // The last count started latest and all run equally long, so waiting for it covers the
        // others.
        yield return last;
        yield return new WaitSeconds(TotalPause);
        // Depends on the order in EndlessTask: entries 1 and 3 are the two scores.
        totalScoreText.Text = $"{figures[1].Value + figures[3].Value}";
        totalScoreText.Object.Active = true;
        ZResTool.ShowEffect("UI_PVE_Victory01", totalScoreText.Object);
        totalScoreText.Transform.Tween(Prop.Zoom, 1.2f, .12f).Repeat(2, LoopKind.Yoyo);
        yield return new WaitSeconds(TotalPause);
    }

    static IEnumerator ChangeToTask(int value, string title, Label text, Func<int, string> format)
    {
        for (var passed = 0f; passed < CountTime; passed += Time.Delta)
        {
            text.Text = title + format((int)(passed / CountTime * value));
            yield return null;
        }
        // The loop ends before the full share is drawn, so the exact value is set here.
        text.Text = title + format(value);
    }
}
