using System.Collections;

namespace Keepfall.Game;

/// <summary>A key chest on a tile of its own, outside the row of slots.</summary>
public sealed class MWBoxItem : Component
{
    static readonly Color COLOR_DEFAULT = "FBDFC6".HexStringToColor(), COLOR_SHORT = "FF4E36".HexStringToColor();

    public Image img_boxIcon = null!;
    public Label text_needKey = null!;

    /// <summary>Behind a chest that can be opened.</summary>
    public SceneObject canOpenBg = null!;

    Chest? chest;
    string? boxEffName;
    Particles? boxEff;

    /// <summary>The effect of the better chests; null for the others.</summary>
    public static string? GlowOf(int boxid) => boxid switch
    {
        >= 10 and <= 18 or >= 101 and <= 109 => "UI_zjm_boxglow_03",
        >= 19 and <= 27 or >= 110 and <= 118 => "UI_zjm_boxglow_04",
        >= 28 and <= 36 or >= 119 and <= 127 => "UI_zjm_boxglow_02",
        _ => null,
    };

    /// <param name="record">Null hides the tile.</param>
    public void Launch(Hashtable? record, int curKeyCount, bool anim)
    {
        Object.Active = record is not null;
        if (record is null) return;
        if (anim) text_needKey.Object.Parent!.Rect.SlideFrom(new(200, 0), .2f).After(.1f);
        chest = new(record);
        img_boxIcon.Sprite = chest.Picture;
        ShowGlow(GlowOf(chest.BoxId));

        canOpenBg.Active = curKeyCount >= chest.Keys;
        text_needKey.Text = chest.Keys.ToString();
        text_needKey.Color = canOpenBg.Active ? COLOR_DEFAULT : COLOR_SHORT;
    }

    public void ClickBox() => ZUITool.instance?.PVPBoxDialogOpen(new() { ["boxid"] = chest!.BoxId, ["id"] = chest.IndexId });

    void ShowGlow(string? name)
    {
        if (name == boxEffName) return;
        boxEff.Live()?.Object.Destroy();
        boxEffName = name;
        boxEff = name is null ? null : ZResTool.ShowEffect(name, Object);
    }
}
