/*
 * Shows a person in the invitation list and sends the invitation. Load turns the row into an id
 * and a status, and ShowStatus derives the button's look from them and from the room panel's
 * record of invited ids. That record lives outside the item, because the scroll list can give the
 * item to another person. After a successful invitation the id is added there and the button is
 * drawn again.
 */
using System.Collections;
using static Keepfall.Game.ScreenServices;

namespace Keepfall.Game;

/// <summary>Somebody whom the owner of a room can invite.</summary>
public sealed class DBFriendItem : Component, IVScrollLoopItem
{
    /// <summary>Values of "is_online".</summary>
    internal const int Free = 0, Fighting = 1, Offline = 2;

    static readonly Color INVITED = Color.Parse("#A5FF93"), QUIT = Color.Parse("#989898");

    public PersonView person = null!;
    public Label text_name = null!, text_cupNum = null!;

    /// <summary>On the button: what it does, or why it doesn't.</summary>
    public Label text_inviteInfo = null!;
    public Button btn_invite = null!;
    public Image btnGround = null!;

    /// <summary>The button's ground for those who can be invited, and for the others.</summary>
    public Sprite canInvite = null!, cantInvite = null!;

    int userId, online;
    /// <summary>
    /// True from the sending of an invitation until its answer or the next Load, so that a double
    /// click sends one request.
    /// </summary>
    bool clicked;

    bool IsInvited => DBWidget.instance!.panel_room.CheckInviteStatues(userId);

    /// <summary>Residents always come, whatever they do now.</summary>
    internal static int StatusOf(Hashtable person) => ResidentMark.IsResident(person.GetVal("id", 0)) ? Free : person.GetVal("is_online", 0);

    void IVScrollLoopItem.ItemShow(LoopData entry) => Load((Hashtable)entry.Data!);

    void IVScrollLoopItem.ItemHidden(LoopData entry) { }

    protected override void OnWake()
    {
        btn_invite.AddListener(ClickInvite);
    }

    void Load(Hashtable data)
    {
        (userId, online, clicked) = (data.GetVal("id", 0), StatusOf(data), false);
        person.Load(data);
        // The null matters for a reused item, which would otherwise keep the grey of an offline
        // person.
        person.head?.Material = online == Offline ? Material.Grey : null;
        text_name.Text = data.GetVal("name", "");
        text_cupNum.Text = $"{data.GetVal("weiwang", 0)}";
        ShowStatus();
    }

    void ShowStatus()
    {
        btnGround.Sprite = online == Free && !IsInvited ? canInvite : cantInvite;
        // An invitation outranks the status: somebody invited who then starts a fight still reads
        // "已邀请". Any status other than 0 and 1 reads as offline.
        text_inviteInfo.Text = IsInvited ? "已邀请" : online switch { Free => "邀请", Fighting => "对局中", _ => "离线" };
        text_inviteInfo.Color = IsInvited ? INVITED : online == Offline ? QUIT : Color.White;
    }

    void ClickInvite()
    {
        if (clicked) return;
        if (IsInvited || online != Free)
        {
            Ui.ShowMessage(IsInvited ? "已经邀请该玩家" : online == Fighting ? "对方正在战斗中，请稍后邀请" : "离线玩家不可邀请");
            return;
        }
        // The count is taken at the click, since a guest may have come in after the list was
        // drawn.
        if (DBWidget.instance!.panel_room.panel_ready.GetPlayerCount() > 1)
        {
            Ui.ShowMessage("房间已满，无法邀请");
            return;
        }
        clicked = true;
        // The item may show somebody else when the answer arrives, so the id that was really
        // invited is held here.
        var invited = userId;
        ZServer.instance?.Call("InviteBossRoom", (code, _) =>
        {
            clicked = false;
            if (code != 0) return;
            DBWidget.instance?.panel_room.AddInviteId(invited);
            // The invitation is recorded even if the item is gone by now; only the redrawing needs
            // it alive.
            if (this.IsLive()) ShowStatus();
        }, userId);
    }
}
