/*
 * Shows how far a castle fight has come and announces its waves. Opening the screen runs one of
 * the two Init methods, which hides the display of the other kind of level; from then on OnFrame
 * calls ShowTimeline, which branches on the level type again. A level that ends moves a bar and
 * takes announcements from a queue filled at the start, while an endless one rewrites three labels
 * when a shown value changes. OnWake must have set announceRest before Announce runs.
 */
namespace Keepfall.Game;

/// <summary>How far the level is: flags where waves come, or the wave, the time to the next one and the score of an endless level.</summary>
public sealed partial class CastleCoreWidget
{
    /// <summary>Seconds before a wave at which it is announced.</summary>
    const float AnnounceBefore = 2;

    const string SomeWave = "一大波怪即将到来";

    readonly List<(LevelConfig_KeyPointData Wave, SceneObject Mark)> marks = [];
    /// <summary>
    /// In order of time, because InitNormalLevel fills it from sorted waves; ShowTimeline relies on
    /// this and looks only at the head.
    /// </summary>
    readonly Queue<(float Time, string Text)> announcements = [];
    /// <summary>
    /// Resting height of the tip panel, read in OnWake before a tween moves it.
    /// </summary>
    float announceRest;
    (int Wave, int Score, int Seconds) shownEndless = (-1, -1, -1);

    /// <summary>The bar of a level that ends, its head, and a flag: for a wave its first child shows, for a boss the second.</summary>
    public Image levelValueImage = null!;
    public UiRect levelValueHead = null!, levelPointTemplate = null!;
    public SceneObject levelValueRect = null!;

    public SceneObject endLessLevelRect = null!;
    public Label endLessWavesText = null!, endLessNextWaveTimeText = null!, endLessScoreText = null!;

    public CanvasGroup centerTipPanel = null!;
    public Label centerTipText = null!;

    /// <summary>Raised when a wave is announced.</summary>
    public event QelEvent? OnEveryWaveEnemyCreate;

    /// <summary>Minutes and seconds.</summary>
    public static string ChangeTimeString(int seconds) => $"{seconds / 60:00}:{seconds % 60:00}";

    /// <summary>Seconds to the next wave of an endless level, also across the jump of its clock.</summary>
    public static float NextWaveIn(LevelConfigData level, float now, float overTime)
    {
        var (next, first, last) = (float.MaxValue, float.MaxValue, 0f);
        foreach (var wave in level.keyPointDatas)
        {
            var time = wave.timeRate * level.allTime;
            if (time > now) next = MathF.Min(next, time);
            if (time > level.endLessCycleTime) first = MathF.Min(first, time);
            last = MathF.Max(last, time);
        }
        // A wave is still ahead on this pass of the clock, so next has been found.
        if (now < last) return next - now;
        // Past the last wave, the rest of this pass is added to the way from the cycle time to the
        // first wave after it. With allTime 100, overTime 5, cycle time 40, waves at 50 and 90 and
        // now 95, that is 10 + 10 = 20. Without a wave after the cycle time the answer is 0.
        return first == float.MaxValue ? 0 : MathF.Max(0, level.allTime + overTime - now) + first - level.endLessCycleTime;
    }

    void InitNormalLevel(CastleCoreController mode)
    {
        endLessLevelRect.Active = false;
        var width = levelValueImage.Rect.Size.X;
        // Hidden waves get neither a flag nor an announcement.
        foreach (var wave in mode.levelConfigData.keyPointDatas.Where(static wave => !wave.hidden).OrderBy(static wave => wave.timeRate))
        {
            var mark = levelPointTemplate.CopyShown(levelPointTemplate.Object.Parent!);
            mark.SetAnchoredPosX(wave.timeRate * width);
            mark.Object.Child(0).Active = !wave.isBoss;
            mark.Object.Child(1).Active = wave.isBoss;
            marks.Add((wave, mark.Object));
            // A wave at rate 0.5 of 120 seconds is queued for second 58. Missing or empty tips
            // fall back to the general text.
            announcements.Enqueue((wave.timeRate * mode.TotalTime - AnnounceBefore, wave.tips is { Length: > 0 } tips ? tips : SomeWave));
        }
    }

    void InitEndLessLevel(CastleCoreController mode)
    {
        levelValueRect.Active = false;
        ShowEndless(mode);
    }

    void ShowTimeline(CastleCoreController mode)
    {
        if (mode.LevelType == CastleCoreController.Endless)
        {
            ShowEndless(mode);
            return;
        }
        if (mode.PauseRoutine) return;
        levelValueImage.FillAmount = mode.CurrentTime / mode.TotalTime;
        levelValueHead.SetAnchoredPosX(levelValueImage.FillAmount * levelValueImage.Rect.Size.X);
        foreach (var (wave, mark) in marks)
            if (mark.Active && wave.IsOver) mark.Active = false;
        // At most one announcement leaves the queue per frame, so two that are due together come
        // out on successive frames.
        if (!announcements.TryPeek(out var next) || next.Time > mode.CurrentTime) return;
        announcements.Dequeue();
        Announce(next.Text);
        OnEveryWaveEnemyCreate?.Invoke();
    }

    void ShowEndless(CastleCoreController mode)
    {
        // Seconds are cut to whole numbers, so the labels change about once a second and not every
        // frame.
        var next = (mode.EndlessCurrentWave, mode.totalKillScore, Seconds: (int)NextWaveIn(mode.levelConfigData, mode.CurrentTime, mode.endlessOverTime));
        if (next == shownEndless) return;
        // The score pops only when it grows; the starting -1 keeps the first display still.
        if (next.totalKillScore > shownEndless.Score && shownEndless.Score >= 0)
            endLessScoreText.Transform.Tween(Prop.Zoom, PopScale, PopTime).Repeat(2, LoopKind.Yoyo);
        shownEndless = next;
        endLessWavesText.Text = $"第{mode.EndlessCurrentWave}波怪物";
        endLessNextWaveTimeText.Text = $"下一波怪物：{ChangeTimeString(next.Seconds)}";
        endLessScoreText.Text = $"得分：{mode.totalKillScore}";
    }

    void Announce(string text)
    {
        const float Appear = .3f, Stay = 3, Leave = .4f, Below = 60, Above = 60;
        ZSoundTool.PlaySound("Effect_wave_horn");
        centerTipText.Text = text;
        var rect = centerTipPanel.Object.Rect;
        // An earlier announcement may still be moving, so both tweens stop before the panel is
        // reset.
        rect.StopTweens();
        centerTipPanel.StopTweens();
        centerTipPanel.Alpha = 0;
        rect.LocalScale = new(.75f);
        rect.SetAnchoredPosY(announceRest - Below);
        centerTipPanel.Tween(Prop.GroupAlpha, 1, Appear);
        rect.Tween(Prop.Zoom, 1, Appear).With(Ease.SineIn);
        rect.Tween(Prop.AnchoredY, announceRest, Appear).WhenDone(() =>
        {
            // After the stay the panel fades in 0.4 seconds but rises for 0.6, so it is still
            // moving when it vanishes.
            rect.Tween(Prop.AnchoredY, announceRest + Above, Leave * 1.5f).After(Stay);
            centerTipPanel.Tween(Prop.GroupAlpha, 0, Leave).After(Stay);
        });
    }
}
