/*
 * Pools stages with NFUnitManager's unfiltered preload and its own loading text.
 */
namespace Keepfall.Game;

public sealed class NFStageManager : NFUnitManager<NFStage, NFStageManager>
{
    public override string showName => "正在维护战塔";
}
