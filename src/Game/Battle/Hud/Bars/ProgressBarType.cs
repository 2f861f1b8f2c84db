namespace Keepfall.Game;

/// <summary>The kinds of bars over units. Those from 1 to 19 show a unit's health, one for each unit.</summary>
public enum ProgressBarType
{
    无血条 = 0,
    英雄基准血条 = 1,
    箭矢基准血条_小 = 2,
    箭矢基准血条_中 = 3,
    箭矢基准血条_大 = 4,
    召唤物基准血条_小 = 5,
    召唤物基准血条_中 = 6,
    召唤物基准血条_大 = 7,
    英雄爆气条 = 20,
    爆炸球怒气条 = 21,
    英雄自定义颜色条 = 22,
    城堡组件等待启动进度条 = 23,
    自定义颜色条 = 24,
}
