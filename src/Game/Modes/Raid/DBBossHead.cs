/*
 * Compares the server's clock with the raid's hours once a second and sets the tip, timer and fire
 * from it. Load can run again with new hours: it restarts the loop but keeps the first effect.
 */
using System.Collections;

namespace Keepfall.Game;

/// <summary>The beast's badge: whether the raid is on, and for how long. It burns meanwhile.</summary>
public sealed class DBBossHead : Component
{
    static readonly WaitSeconds second = new(1);
    static readonly TimeSpan soon = TimeSpan.FromMinutes(5);

    public Label text_tip = null!, text_timer = null!;
    public SceneObject trans_effP = null!;
    public Skeleton boss = null!;

    DateTime start, end;
    Particles? activeEff;
    Routine? timeCoro;

    public void Load(string skin, (DateTime Start, DateTime End) hours)
    {
        boss.SkinName = skin;
        (start, end) = hours;
        activeEff ??= ZResTool.ShowEffect("UI_Boss_BossFire01", trans_effP);
        // Without this, each reload would leave one more loop running.
        StopRoutine(timeCoro);
        timeCoro = StartRoutine(TimeTask());
    }

    IEnumerator TimeTask()
    {
        while (true)
        {
            activeEff?.Object.Active = SetTipLabel();
            yield return second;
        }
    }

    /// <summary>True while the raid is on.</summary>
    bool SetTipLabel()
    {
        var now = GamePara.GetServerTime();
        var isOn = now >= start && now < end;
        // For a start at 20:00, 19:54 still waits, while 19:55 sharp already counts as soon.
        text_tip.Text = isOn ? "挑战中" : now >= end ? "已结束" : start - now > soon ? "等待开放" : "即将开启";
        text_timer.Object.Active = now < end;
        // Runs towards the end during the raid and towards the start before it; afterwards it
        // would be negative, but the label is hidden.
        text_timer.Text = WTool.GetTime((int)((isOn ? end : start) - now).TotalSeconds);
        return isOn;
    }
}
