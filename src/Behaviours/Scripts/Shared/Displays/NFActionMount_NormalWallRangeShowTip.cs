namespace Keepfall.Game;

/// <summary>At the notice "ShowTip", floats the tree's "Tip" over its "同步对象", at most once in "TipInterval" seconds.</summary>
public sealed class NFActionMount_NormalWallRangeShowTip : UnitScript
{
    float? interval;
    float lastTime;

    protected override void Begin() => interval = null;

    protected override void Notice(string name, NFActionTree tree)
    {
        if (name != "ShowTip" || !Life.Alive || QelFixedUpdateManager.time - lastTime < interval) return;
        interval ??= tree.GetDefP("TipInterval", .5f, noSec: true);
        lastTime = QelFixedUpdateManager.time;
        FloatingTip.Show(tree.GetDefP<string>("Tip", null, noSec: true), tree.GetDefP<NFUnitInfo>("同步对象", null, noSec: true));
    }
}
