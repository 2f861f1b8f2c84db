/*
 * Names the tabs; the values index the bar's table, so keep both in the same order.
 */
namespace Keepfall.Game;

public enum CultivateType
{
    英雄,
    技能,
    战塔,
    组件,
}
