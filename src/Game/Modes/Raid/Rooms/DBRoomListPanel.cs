/*
 * Lists the open rooms and keeps the list fresh while the player looks at it. Open asks the server
 * once and starts Renew, which asks again after every pause; both requests end in Answer, which
 * passes the rooms that are open to Load. Load fills the rows, and Filter then decides which of
 * them show. The filter works on the loaded rows alone, so switching it needs no request.
 */
using System.Collections;

namespace Keepfall.Game;

/// <summary>The rooms that wait for a partner.</summary>
public sealed class DBRoomListPanel : DBPanelBase
{
    const string All = "全部房间", Joinable = "可加入的";

    static readonly WaitSeconds untilRenewed = new(3);

    public DBRoomItem roomItem = null!;
    public Button btn_selectTip = null!, btn_selectOther = null!;
    public Label text_select = null!, text_other = null!;

    /// <summary>Shown when there is no room.</summary>
    public SceneObject labelTip = null!;
    public SceneObject rect_roomP = null!;
    public DBInputPanel panel_input = null!;

    List<DBRoomItem> rooms = [];
    bool showsJoinable;
    Routine? renewing;

    public override void Open()
    {
        base.Open();
        btn_selectOther.Object.Active = false;
        ZServer.instance?.Call("GetAllBossRooms", Answer);
        // Without this, opening the panel again could leave two loops asking side by side.
        renewing?.Stop();
        renewing = StartRoutine(Renew());
    }

    protected override void OnWake()
    {
        base.OnWake();
        btn_selectTip.AddListener(() => btn_selectOther.Object.Active = !btn_selectOther.Object.Active);
        btn_selectOther.AddListener(OnClickOther);
    }

    /// <summary>A friend may open his room while the player looks for it.</summary>
    IEnumerator Renew()
    {
        while (true)
        {
            yield return untilRenewed;
            ZServer.instance?.CallWithoutMask("GetAllBossRooms", Answer);
        }
    }

    void Answer(int code, object? data)
    {
        // After a failure the rows of the last good answer stay, and Renew tries again.
        if (code != 0)
        {
            Log.Error("获取服务端房间协议数据失败");
            return;
        }
        // A row whose password is being asked for keeps its room.
        if (this.IsLive() && !panel_input.Object.Active) Load([.. ((IList)data!).OfType<Hashtable>().Where(static room => room.GetVal("is_open", 0) == 1)]);
    }

    void Load(List<Hashtable> records)
    {
        // When ids or their order change, as from 1, 2 to 2, 1, a row may stand for another room
        // under the player's finger, so clicks pause. The comparison needs the old rows and must
        // come before they are replaced.
        if (!records.Select(static room => room.GetVal("id", 0)).SequenceEqual(rooms.Select(static room => room.RoomId))) ClickPause.Begin();
        rooms = [];
        foreach (var (row, record) in rect_roomP.Fill(roomItem, records))
        {
            row.Load(record, panel_input);
            rooms.Add(row);
        }
        Filter();
    }

    void OnClickOther()
    {
        showsJoinable = !showsJoinable;
        btn_selectOther.Object.Active = false;
        Filter();
    }

    void Filter()
    {
        (text_select.Text, text_other.Text) = showsJoinable ? (Joinable, All) : (All, Joinable);
        // Rows are hidden, not removed. The label below reads these flags, so it also shows when
        // rooms exist but none passes the filter.
        foreach (var room in rooms) room.Object.Active = !showsJoinable || room.CanJoin;
        labelTip.Active = !rooms.Exists(static room => room.Object.Active);
    }
}
