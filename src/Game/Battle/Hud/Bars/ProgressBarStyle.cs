/*
 * Maps each kind of bar to the template that NFProgressBarManager.Add loads for it. The manager
 * keeps the health bar's record and lays out the bars above layer -1 by it, not by their own
 * records.
 */
using System.Numerics;

namespace Keepfall.Game;

/// <summary>The template of a kind of bar. For health bars also where further bars start, their size, and the gap between them.</summary>
public sealed record ProgressBarStyle(string ResourceName, Vector2 BarStartPos, Vector2 BarSize, float IntervalDis)
{
    /// <summary>
    /// Add refuses a kind that has no entry here, so a new enum value needs one too.
    /// </summary>
    public static readonly IReadOnlyDictionary<ProgressBarType, ProgressBarStyle> Of = new Dictionary<ProgressBarType, ProgressBarStyle>
    {
        [ProgressBarType.无血条] = Other(""),
        [ProgressBarType.英雄基准血条] = new("RoleBsseHpSlider", new(15, 6), new(127, 6), 0),
        [ProgressBarType.箭矢基准血条_小] = Health("ArrowBaseHPLittleSlider", 80),
        [ProgressBarType.箭矢基准血条_中] = Health("ArrowBaseHPMiddleSlider", 96),
        [ProgressBarType.箭矢基准血条_大] = Health("ArrowBaseHPBigSlider", 112),
        [ProgressBarType.召唤物基准血条_小] = Health("ServantBaseHPLittleSlider", 60),
        [ProgressBarType.召唤物基准血条_中] = Health("ServantBaseHPMiddleSlider", 96),
        [ProgressBarType.召唤物基准血条_大] = Health("ServantBaseHPBigSlider", 112),
        [ProgressBarType.英雄爆气条] = Other("RoleBurstSlider"),
        [ProgressBarType.爆炸球怒气条] = Other("DeadBallAngerSlider"),
        [ProgressBarType.英雄自定义颜色条] = Other("RoleAutoSetColorSlider"),
        [ProgressBarType.城堡组件等待启动进度条] = Other("ServantActionIntervalSlider"),
        [ProgressBarType.自定义颜色条] = Other("AutoSetColorSlider"),
    };

    /// <summary>
    /// With height 6 and gap 0, visible bars stacked upwards sit 6, 12 and 18 units above the
    /// health bar, edge to edge.
    /// </summary>
    static ProgressBarStyle Health(string name, float width) => new(name, new(0, 6), new(width, 6), 0);

    static ProgressBarStyle Other(string name) => new(name, default, new(80, 6), 1);
}
