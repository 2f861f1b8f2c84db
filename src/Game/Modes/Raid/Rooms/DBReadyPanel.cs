/*
 * Shows a raid room's name, grade limit, password, players and castles, and lets its owner change
 * them. Load fills all of it from the server's room table and relies on RoomData being set
 * already, as that decides which buttons appear and which castle is marked. Each change goes
 * through Change, which sends it to the server and updates the view only after a success. Guests
 * can click the password and the castles, but get a message instead.
 */
using System.Collections;
using static Keepfall.Game.ScreenServices;

namespace Keepfall.Game;

/// <summary>The raid room's rules, its players and the castle that they choose. Only the owner changes it.</summary>
public sealed class DBReadyPanel : Component
{
    const int MostLimit = 11;
    const int CastleAction = 1, NameAction = 4, LimitAction = 5, PasswordAction = 6;

    public DBInputPanel panel_input = null!;
    public DBLevelLimitList limits = null!;
    public Label text_roomName = null!, text_levelLimit = null!, text_password = null!;
    public Button btn_changeName = null!, btn_changePassword = null!, btn_changeLevel = null!;

    /// <summary>The owner and the guest.</summary>
    public DBPlayerItem[] playerItems = [];

    public DBCastleItem castleItem = null!;
    public SceneObject trans_castleP = null!;

    List<DBCastleItem> castleItems = [];

    /// <summary>
    /// Counts the active items, so it is right only after Load. DBFriendItem uses it to refuse
    /// invitations to a full room.
    /// </summary>
    public int GetPlayerCount() => playerItems.Count(static player => player.Object.Active);

    public void Load(Hashtable room)
    {
        SetRoomName(room.GetVal("name", "")!);
        SetLevelLimit($"{room.GetVal("herolevel", 0)}");
        SetRoomPassWord(room.GetVal("password", "")!);
        var users = room.GetValList<Hashtable>("users", []);
        foreach (var (i, item) in playerItems.Index())
        {
            item.Object.Active = i < users.Count;
            // The server's first user is taken as the owner, so the order of the list matters.
            if (item.Object.Active) item.Load(users[i], isOwner: i == 0);
        }
        // The castles are built once and kept; later loads only move the mark.
        if (castleItems.Count == 0) ShowCastles();
        foreach (var castle in castleItems) castle.SetSelect(castle.Place == RoomData.castleId);
        btn_changeName.Object.Active = btn_changeLevel.Object.Active = RoomData.isMaster && !RoomData.isMatch;
        // The guest also has this button, in contrast to the two above, and learns at the click
        // that the owner decides.
        btn_changePassword.Object.Active = !RoomData.isMatch;
    }

    /// <summary>
    /// The mark belongs to the guest, the second item. In a matched room it stays hidden, whatever
    /// is reported.
    /// </summary>
    public void SetReadyStatus(bool ready) => playerItems[1].ShowReadyStatus(ready && !RoomData.isMatch);

    public void SetRoomName(string name) => text_roomName.Text = name;

    public void SetRoomPassWord(string password) => text_password.Text = password.Length == 0 ? "无密码" : password;

    /// <summary>Takes the limit as the server writes it: 0 and 1 are none.</summary>
    public void SetLevelLimit(string level) => text_levelLimit.Text = LimitText(int.TryParse(level, out var number) ? number : 0);

    protected override void OnWake()
    {
        btn_changeName.AddListener(
            () => panel_input.Load("修改房间名", text_roomName.Text, DBInputPanel.InputType.自由, name => Change(NameAction, name, SetRoomName)));
        btn_changePassword.AddListener(() =>
        {
            // The field starts empty, so the old password isn't offered for editing as the name
            // is.
            if (RoomData.isMaster) panel_input.Load("修改密码", "", DBInputPanel.InputType.数字, password => Change(PasswordAction, password, SetRoomPassWord));
            else Ui.ShowMessage("只有房主可以修改");
        });
        // The entry's number is sent as it is and comes back through SetLevelLimit as text, so the
        // label reads the same as after a Load.
        btn_changeLevel.AddListener(() => limits.Open(LimitText, limit => Change(LimitAction, $"{limit}", SetLevelLimit)));
    }

    /// <summary>
    /// 0 and 1 give "无", 5 gives "5级", and 11, the last entry of the list, gives "10以上".
    /// </summary>
    static string LimitText(int limit) => limit <= 1 ? "无" : limit >= MostLimit ? "10以上" : $"{limit}级";

    static void Change(int action, string value, Action<string> show) =>
        ZServer.instance?.Call("RoomUsersAction", (code, _) =>
        {
            // The answer can come after the raid's screen has closed, when there is no label left
            // to write to.
            if (code == 0 && DBWidget.instance is not null) show(value);
        }, RoomData.roomId, action, value);

    void ShowCastles()
    {
        List<Hashtable> rows = [.. GamePara.doubleCooperationPVE_castle_conf.Values];
        castleItems = trans_castleP.Fill(castleItem, rows.Count);
        // A castle's place is its position in the table plus 1, the same count as
        // RoomData.castleId, so the order of the rows decides which castle is meant.
        foreach (var (i, item) in castleItems.Index()) item.Load(i + 1, rows[i], Choose);
    }

    void Choose(DBCastleItem chosen)
    {
        if (!RoomData.isMaster) Ui.ShowMessage("只有房主可以选择");
        else Change(CastleAction, $"{chosen.Place}", _ =>
        {
            // Every castle is set, so the old mark goes as the new one comes. If the server
            // refuses, the old choice stays visible.
            foreach (var castle in castleItems) castle.SetSelect(castle == chosen);
        });
    }
}
