using System.Collections;
using System.Numerics;

namespace Keepfall.Game;

/// <summary>Fills its rectangle with somebody's castle.</summary>
public sealed class CastleView : Component
{
    UiRect? shown;

    /// <param name="parts">Rows of "id", "skin", "x" and "y".</param>
    /// <param name="levels">Rows of "comid" and "comlv"; other parts have the castle's level.</param>
    public void Show(int level, int skin, List<Hashtable> parts, List<Hashtable>? levels)
    {
        shown.Live()?.Object.Destroy();
        shown = ZUITool.CreateCastle(skin, parts, level, 1, Object, levels, size: Object.Rect.Size);
        shown.AnchoredPosition = -ZUITool.CastlePictureAt;
    }
}
