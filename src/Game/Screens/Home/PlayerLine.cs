/*
 * Copies the player's data into the labels and images once per Load, so a later change shows only
 * after another call.
 */
namespace Keepfall.Game;

/// <summary>The player's name, head, head frame and title.</summary>
public sealed class PlayerLine : Component
{
    const int NameWidth = 12, DefaultFrame = 4001;

    public Label text_playerName = null!, text_title = null!;
    public Image img_playerHead = null!, img_playerHeadFrame = null!, img_playerTitleBg = null!;

    public void Load()
    {
        var player = ZUserData.instance!;
        var user = player.GetUser();
        text_playerName.Text = user.GetVal("name", "").Limit(NameWidth);
        img_playerHead.Sprite = ZResTool.GetSprite(ZResTool.AtlasType.playerhead, HeroDisplayItem.LookOf(HeroDisplayItem.PlayedSkin));

        // When the current frame has no "icon", that of item 4001 is used.
        var frame = player.currentFrameData.GetVal<string>("icon") ?? GamePara.GetItemConf(DefaultFrame).GetVal("icon", "");
        img_playerHeadFrame.Sprite = ZResTool.GetSprite(ZResTool.AtlasType.frame, frame);

        // A missing title counts as 0, and the same number picks both text and plate.
        var title = user.GetVal("title", 0);
        text_title.Text = GamePara.GetTitle(title);
        img_playerTitleBg.Sprite = ZResTool.GetTitlePlate(title);
    }
}
