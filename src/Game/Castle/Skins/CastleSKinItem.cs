/*
 * Shows one skin tile in the list that CastleItemSkinDialog builds. Load fills the tile from its
 * row and wires both buttons; a click on an owned skin goes out through ClickEvent, and the dialog
 * answers by calling SetSelect on its tiles.
 */
using System.Collections;

namespace Keepfall.Game;

/// <summary>A skin of a castle part: to choose, or with the way to get it.</summary>
public sealed class CastleSKinItem : Component
{
    static readonly Color lockedTint = Color.Parse("#dcd6d0"), placeholderTint = Color.White.WithAlpha(.5f);

    public InstallPartItem skinIcon = null!;
    public Image bg = null!;
    public Sprite unlockBg = null!, selectBg = null!;
    public Label nameText = null!, NotBuyText = null!, jumpContext = null!;
    public Button selectBt = null!, jumpBt = null!;

    /// <summary>An owned skin was clicked.</summary>
    public event QelEvent<int>? ClickEvent;

    public int skinId { get; private set; }

    /// <param name="row">Of "castle_parts_skin"; null for the row that fills a short list.</param>
    public void Load(Hashtable? row)
    {
        skinId = row.GetVal("item_id", 0);
        Object.Name = $"skin{skinId}";
        var owned = ZUserData.instance?.HaveCastleItemSkin(skinId) == true;
        nameText.Text = row.GetVal("name", "制作中");
        skinIcon.Load(row.GetVal("part_id", 0), skinId);
        skinIcon.icon.Material = owned ? null : Material.Grey;
        // A missing row gets the half-transparent tint only when the skin isn't owned, because
        // ownership is tested first.
        bg.Color = owned ? Color.White : row is null ? placeholderTint : lockedTint;
        jumpContext.Text = row.GetVal("show_string", "不可购买");
        jumpBt.Object.Active = !owned && row.GetVal("is_show_button", 0) == 1;
        // Reads the jump button's state, so it must follow the line that sets it.
        NotBuyText.Text = owned ? "已拥有" : jumpBt.Object.Active ? "" : jumpContext.Text;
        jumpBt.AddListener(() => PartWidget.SkipToSkin(row.GetVal("button_jump", ""), static () => SkillInfoDialog.current?.Close()));
        selectBt.AddListener(() =>
        {
            // Ownership is the value found during Load, not at the click. Without a ZUITool the
            // match check counts as passed.
            if (ZUITool.instance?.CheckMatchStateTips() != true && owned) ClickEvent?.Invoke(skinId);
        });
    }

    public void SetSelect(bool selected) => bg.Sprite = selected ? selectBg : unlockBg;
}
