/*
 * Fills one prize tile and passes its clicks to the action given with the prize; the dialog that
 * owns the tiles decides which one is lit.
 */
namespace Keepfall.Game;

/// <summary>A prize among those of which one can be taken.</summary>
public sealed class BigMapOpenBoxDialogItem : Component
{
    public SceneObject bg = null!;
    public Image icon = null!;
    public Label awardName = null!, number = null!;
    public Button confirmBt = null!;

    Action? select;

    public void Load(Prize prize, Action select)
    {
        this.select = select;
        // Without a picture the icon keeps its present sprite, and the name and count are still
        // set.
        if (ZResTool.GetToolIcon(prize.itemId, changeQuality: true) is { } picture) icon.Sprite = picture;
        else Log.Error("没有道具图片:" + HashtableTool.ToCompactJson(GamePara.GetItemConf(prize.itemId)));
        awardName.Text = GamePara.GetToolName(prize.itemId);
        number.Text = "x" + prize.count;
    }

    /// <summary>Lights the prize up.</summary>
    public void SetAnim(bool show) => bg.Active = show;

    /// <summary>
    /// Reads the field at each click, so another Load swaps the action without adding a listener.
    /// </summary>
    protected override void OnWake() => confirmBt.AddListener(() => select?.Invoke(), "Panel_Close");
}
