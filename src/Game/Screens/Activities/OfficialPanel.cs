/*
 * Shows an account id and a downloaded picture, and copies the id by button or by Ctrl+C. Both the
 * id and the picture come from outside the code, through the settings and the server's config
 * address.
 */
using static Keepfall.Game.ScreenServices;

namespace Keepfall.Game;

/// <summary>Where the server's players meet outside the game: a picture and a name, both set by the server's owner.</summary>
public sealed class OfficialPanel : ActivityPanelBase
{
    public Label account = null!;
    public Image picture = null!;
    public Button copyBtn = null!;

    static string Account => Settings.Text("official_id");

    public override void Refresh() { }

    protected override void OnWake()
    {
        account.Text = Account;
        copyBtn.AddListener(Copy, "Btn_TagSwitch");
        // Hidden until the download succeeds, so no empty frame shows; on failure it stays hidden.
        picture.Object.Active = false;
        ZResTool.GetSpriteByURL(MainServer.GM_CONFIG_URL + "config/official", checkOldMD5: true).OnComplate += (code, data) =>
        {
            // The answer can come after the panel is gone, and data is a sprite only when code is
            // 0.
            if (code != 0 || picture.Destroyed) return;
            picture.Sprite = (Sprite)data!;
            picture.FitLimitSize(picture.Object.Rect.Size);
            picture.Object.Active = true;
        };
    }

    protected override void OnFrame()
    {
        if (Keys.ControlDown && Keys.WentDown(Key.C)) Copy();
    }

    static void Copy()
    {
        if (Clipboard.CopyLine(Account)) Ui.ShowMessage("复制公众号ID成功");
    }
}
