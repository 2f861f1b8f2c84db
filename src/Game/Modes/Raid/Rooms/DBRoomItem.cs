/*
 * Shows one waiting room as a row and lets the player join it. DBRoomListPanel calls Load with the
 * server's record and the shared password panel; the record stays in config, from which the
 * properties and the click read. Both ways of joining, with or without a password, end in
 * JoinRoom.
 */
using System.Collections;
using static Keepfall.Game.ScreenServices;

namespace Keepfall.Game;

/// <summary>A room of the raid that waits for a partner.</summary>
public sealed class DBRoomItem : Component
{
    static readonly Color TooHigh = Color.Parse("#ED3737"), Usual = Color.Parse("#3a3350");

    public PersonView owner = null!;
    public Image img_lock = null!;
    public Label text_roomName = null!, text_limit = null!, text_count = null!;
    public Button btn_join = null!;

    Hashtable? config;
    DBInputPanel panel_input = null!;

    public int RoomId => config.GetVal("id", 0);

    /// <summary>
    /// Stricter than ClickJoin: a locked room can still be entered with its password, but the
    /// list's filter for joinable rooms leaves it out.
    /// </summary>
    public bool CanJoin => config.GetVal("locked", 0) == 0 && config.GetVal("memberid", 0) == 0 && IsFit;

    /// <summary>
    /// The limit itself is enough: grade 30 fits a limit of 30, and 0 keeps nobody out.
    /// </summary>
    bool IsFit => Player.GetHeroGrade() >= config.GetVal("herolevel", 0);

    /// <param name="input">Asks for the room's password.</param>
    public void Load(Hashtable room, DBInputPanel input)
    {
        (config, panel_input) = (room, input);
        var limit = room.GetVal("herolevel", 0);
        // The role is added to a copy, so the record kept in config stays as it came.
        owner.Load(new(room) { ["roleid"] = room["role_id"] });
        text_roomName.Text = room.GetVal("name", "");
        text_count.Text = room.GetVal("memberid", 0) != 0 ? "2/2" : "1/2";
        text_limit.Text = limit == 0 ? "无限制" : $"{limit}级以上";
        text_limit.Color = IsFit ? Usual : TooHigh;
        btn_join.Get<Image>()!.Material = IsFit ? null : Material.Grey;
        img_lock.Object.Active = room.GetVal("locked", 0) == 1;
    }

    protected override void OnWake() => btn_join.AddListener(ClickJoin);

    void ClickJoin()
    {
        // The password is asked for last, so nobody types one only to be refused for his attempts
        // or level.
        if (DBWidget.instance!.count < 1) Ui.ShowMessage("次数不足，无法加入");
        else if (!IsFit) Ui.ShowMessage("等级不满足");
        else if (config.GetVal("locked", 0) == 0) JoinRoom("");
        else panel_input.Load("请输入房间密码", "", DBInputPanel.InputType.数字, JoinRoom);
    }

    /// <summary>Shows the player's room also after a refusal, since he may be in another one already.</summary>
    void JoinRoom(string password) => ZServer.instance?.Call("InBossRoom", static (_, _) => DBWidget.instance?.OpenRoomPanel(), RoomId, password);
}
