using System.Collections;

namespace Keepfall.Game;

/// <summary>The castle editor.</summary>
[Placeholder("castle editor")]
public sealed class PartWidget : ZWidget<PartWidget>
{
    /// <summary>The castle as it stands in the editor: its parts, its level and the skin of what it stands on.</summary>
    public List<Hashtable> layout = [];

    /// <summary>Which of the player's layouts it is.</summary>
    public int index;
    public int castleLv;
    public int pedestalSkin;

    public void CastleShare() => ZUITool.instance?.OpenSharePanel(ShareType.战塔界面分享, false, layout, castleLv, pedestalSkin);
}
