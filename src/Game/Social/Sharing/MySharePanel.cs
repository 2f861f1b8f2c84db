/*
 * Runs the share panel from opening to closing. Load opens the card that fits the share type,
 * closes the others and shows the prize if it can still be earned. A click on share is only
 * remembered; the prize is claimed on closing.
 */
using static Keepfall.Game.ScreenServices;

namespace Keepfall.Game;

/// <summary>Shows a card of the player, a hero or the castle. The day's first share earns a small prize when the panel closes.</summary>
public sealed class MySharePanel : Component
{
    public SceneObject reward_Game = null!;
    public Label RewardValueText = null!;
    public Image RewardIcon = null!;
    public Button shareBtn = null!, closeBtn = null!;

    /// <summary>
    /// Set by OnClickShare and read by OnClickClose, so closing without a click on share claims
    /// nothing.
    /// </summary>
    bool isOnClick;

    public ShareType shareType { get; private set; }

    public object?[] parameters { get; private set; } = [];

    public void Load(ShareType shareType, object?[] parameters)
    {
        this.shareType = shareType;
        this.parameters = parameters;
        ZSoundTool.PlaySound(ZSoundTool.S_Panel_Open);
        shareBtn.Clicked += OnClickShare;
        closeBtn.Clicked += OnClickClose;
        // Includes inactive cards, as the wanted one may be switched off until Open.
        foreach (var card in Object.FindAllBelow<ShareBase>(inactiveToo: true))
        {
            if (card.shareType == shareType) card.Open(parameters);
            else card.Close();
        }
        // True while the day's prize is still to be had.
        reward_Game.Active = Player.TodayIsShare();
        if (!reward_Game.Active) return;
        RewardIcon.Sprite = ZResTool.GetToolIcon(GamePara.SHARE_REWARD_ITEM, useSmall: true);
        RewardValueText.Text = $"X{GamePara.SHARE_REWARD_VALUE}";
    }

    public void OnClickShare()
    {
        isOnClick = true;
        WXSDKTool.current?.OnClickShare();
    }

    public void OnClickClose()
    {
        // Asked again on closing. The callback then writes the server's time into the local user
        // record.
        if (isOnClick && Player.TodayIsShare())
            Player.GetDaySharePrize(null, static () => Player.GetUser()["share_info"] = GamePara.GetServerTimeTick());
        Ui.CloseShareDialog();
    }
}
