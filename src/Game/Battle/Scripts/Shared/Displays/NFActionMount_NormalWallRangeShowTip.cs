/*
 * Waits for a "ShowTip" notice, reads the text and the unit to float it over from the sending
 * tree, and shows it on the camera's canvas.
 */
namespace Keepfall.Game;

/// <summary>At the notice "ShowTip", floats the tree's "Tip" over its "同步对象", at most once in "TipInterval" seconds.</summary>
public sealed class NFActionMount_NormalWallRangeShowTip : UnitScript
{
    float? interval;
    float lastTime;

    protected override void Begin() => interval = null;

    protected override void Notice(string name, NFActionTree tree)
    {
        // While interval is null the comparison is false, so the first notice after Begin passes
        // whatever lastTime holds.
        if (name != "ShowTip" || !Life.Alive || QelFixedUpdateManager.time - lastTime < interval) return;
        interval ??= tree.GetDefP("TipInterval", .5f, noSec: true);
        // Stamped before the tip is checked, so a notice that shows nothing still uses up the
        // interval.
        lastTime = QelFixedUpdateManager.time;
        if (tree.GetDefP<string>("Tip", null, noSec: true) is not { Length: > 0 } tip) return;
        if (tree.GetDefP<NFUnitInfo>("同步对象", null, noSec: true) is not { } over || NFCamera.current?.canvas is not { } canvas) return;
        var at = TrasformTool.WorldPostionToCanvas(over.heartPosition, canvas);
        HarmNumberManager.current?.ShowNums(tip, canvas.Transform, at, NumColor.text, hitType: HarmHitType.None);
    }
}
