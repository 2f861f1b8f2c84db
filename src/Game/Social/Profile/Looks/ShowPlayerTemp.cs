/*
 * Draws one head frame or title, or an empty place, and asks the server to put it on when it is
 * clicked. SetFrame and SetTitle each prepare their own picture and hide the other, then pass
 * through Show, which stores the id and whether it can be worn. The click handler relies on that
 * stored state. The tile doesn't redraw itself after a change; that takes another SetFrame or
 * SetTitle.
 */
using System.Collections;
using static Keepfall.Game.ScreenServices;

namespace Keepfall.Game;

/// <summary>A head frame or a title. A click wears it, or tells where it comes from.</summary>
public sealed class ShowPlayerTemp : Component
{
    const int TitleIsGone = -2, GoneText = 485;
    const int FirstFrame = 4001, FirstTitle = 5001;
    const float EmptyAlpha = .45f;

    public Button selectBT = null!;
    public Image frame = null!, titleBG = null!;
    public Label titleText = null!;

    /// <summary>The grounds of one that is worn, and of all others.</summary>
    public Sprite wornGround = null!, ground = null!;

    /// <summary>Marks of one that is worn, not owned, or new.</summary>
    public SceneObject select = null!, unselect = null!, newTip = null!;

    int item;
    bool canWear;

    /// <summary>
    /// A missing or 0 entry counts as the first one, so a user without "headbox" wears frame 4001.
    /// </summary>
    static int Worn(string key, int first) => Player.GetUser().GetVal(key, 0) is not 0 and var worn ? worn : first;

    /// <param name="id">An item, or 0 for an empty place.</param>
    public void SetFrame(int id)
    {
        frame.Object.Active = id != 0;
        titleBG.Object.Active = false;
        if (id != 0) frame.Sprite = ZResTool.GetFarmeIcon(id);
        Show(id, Player.frameDic.ContainsKey(id), Worn("headbox", FirstFrame), ZUserData.GetFrameRedPoint(id));
    }

    /// <param name="row">Null for an empty place.</param>
    public void SetTitle(Hashtable? row)
    {
        var id = row.GetVal("id", 0);
        frame.Object.Active = false;
        titleBG.Object.Active = row is not null;
        titleText.Text = row.GetVal("title", "");
        if (row is not null) titleBG.Sprite = ZResTool.GetTitlePlate(id);
        Show(id, Player.titleDic.ContainsKey(id), Worn("title", FirstTitle), ZUserData.GetTitleRedPoint(id));
    }

    protected override void OnWake() => selectBT.Clicked += OnSelect;

    void Show(int id, bool isOwned, int worn, bool isNew)
    {
        item = id;
        // False for the worn one too, so a click on it opens the item dialog instead of calling
        // the server.
        canWear = isOwned && id != worn;
        selectBT.Interactable = id != 0;
        select.Active = id != 0 && id == worn;
        var face = Get<Image>()!;
        face.Sprite = select.Active ? wornGround : ground;
        face.Color = Color.White.SetA(id == 0 ? EmptyAlpha : 1);
        unselect.Active = id != 0 && !isOwned;
        titleBG.Material = isOwned ? null : Material.Grey;
        newTip.Active = isOwned && isNew;
    }

    void OnSelect()
    {
        if (!canWear)
        {
            Ui.ToolDialog(item, Object.Rect.GetCenterPos());
            return;
        }
        ZSoundTool.PlaySound("Btn_SetOn");
        // SetFrame switches the plate off and SetTitle with a row switches it on, so its state
        // tells which call to make.
        var isTitle = titleBG.Object.Active;
        ZServer.instance!.CallWithoutDialog(isTitle ? "ChangeUserTitle" : "ChangeUserHeadbox", (code, reason) =>
        {
            if (code == 0) Player.FlushUserInfo();
            else if (code != TitleIsGone) Ui.ShowMessage($"{reason}");
            else
            {
                Ui.ShowMessage(Language.Get(GoneText));
                // The list of owned titles is out of date here, so it is fetched again, and the
                // user record is refreshed in the callback.
                Player.FlushTitleDatas(() => Player.FlushUserInfo());
            }
        }, item);
    }
}
