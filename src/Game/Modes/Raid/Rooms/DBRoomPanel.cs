using System.Collections;
using static Keepfall.Game.ScreenServices;

namespace Keepfall.Game;

/// <summary>The room in which two players get ready for a raid.</summary>
public sealed class DBRoomPanel : DBPanelBase
{
    static readonly Color SELECT = Color.Parse("#FFEBC1"), UNSELECT = Color.Parse("#7A7C81");
    static readonly WaitSeconds second = new(1), untilRenewed = new(5);

    /// <summary>The way of the room's panel from the middle, beside the list of friends.</summary>
    const float BesideList = 213;

    /// <summary>Whom the player has invited since he opened the room.</summary>
    [OfPlayer] static readonly HashSet<int> inviteIds = [];

    public DBReadyPanel panel_ready = null!;

    /// <summary>Its rows are <see cref="DBFriendItem"/>s.</summary>
    public VScrollLoop autoGroup = null!;

    public Button btn_friend = null!, btn_union = null!, btn_fight = null!, btn_zhunbei = null!, btn_changeHero = null!, btn_changeSkill = null!;
    public Label text_onlineFriend = null!, text_friend = null!, text_union = null!, text_timer = null!, text_ready = null!;

    /// <summary>The list of whom one can invite, and the buttons below.</summary>
    public SceneObject trans_invite = null!, trans_down = null!;

    /// <summary>Stands in the place of an empty list.</summary>
    public SceneObject nobody = null!;

    /// <summary>Takes the place of the button that starts the fight, when the two were matched.</summary>
    public SceneObject timerPlate = null!;

    /// <summary>The looks of a tab, chosen and not.</summary>
    public Sprite tabOn = null!, tabOff = null!;

    /// <summary>The rows as they are shown: who, the value of "is_online", and whether he is invited.</summary>
    List<(int, int, bool)> shownPeople = [];

    bool showsGuild;
    Routine? timer;

    bool isReady;
    int guest;

    public bool CheckInviteStatues(int id) => inviteIds.Contains(id);

    public void AddInviteId(int id) => inviteIds.Add(id);

    public override void Open()
    {
        base.Open();
        StartRoutine(Renew());
    }

    public void Load(Hashtable room)
    {
        BuildRoomData(room);
        var present = room.GetValList<Hashtable>("users", []).ElementAtOrDefault(1).GetVal("userid", 0);
        // Who has left can be invited again.
        if (present != guest) inviteIds.Remove(guest);
        guest = present;
        isReady = room.GetVal("isready", 0) == 1;
        panel_ready.Load(room);
        SetReadyStatus(isReady);
        if (!RoomData.isMatch)
        {
            StopRoutine(timer);
            timerPlate.Active = false;
        }
        btn_fight.Object.Active = RoomData.isMaster && !RoomData.isMatch;
        btn_zhunbei.Object.Active = !RoomData.isMaster && !RoomData.isMatch;
        trans_invite.Active = RoomData.isMaster && !RoomData.isMatch;
        trans_down.Active = !RoomData.isMatch;
        var place = panel_ready.Object.Rect;
        place.AnchoredPosition = place.AnchoredPosition with { X = trans_invite.Active ? BesideList : 0 };
        DBWidget.instance?.topUI?.SetBackShow(!RoomData.isMatch);
        if (trans_invite.Active) FlushDataWithInRoom();
    }

    public void SetReadyStatus(bool ready)
    {
        text_ready.Text = ready ? "取消准备" : "准备";
        panel_ready.SetReadyStatus(ready);
    }

    /// <summary>Counts down to the fight of two who were matched.</summary>
    public void ShowTimer(float time)
    {
        StopRoutine(timer);
        timer = StartRoutine(CountDown((int)time));
    }

    /// <summary>Loads those anew who can be invited.</summary>
    public void FlushDataWithInRoom()
    {
        if (showsGuild)
        {
            ShowPeople();
            Player.FlushMyUnionFriendStatus(ShowPeople);
        }
        else Player.GetAllFriendList((_, _) => ShowPeople());
    }

    /// <summary>Whoever is ready stays for the fight, but for the owner, who begins it; after a match so does he.</summary>
    public bool MayLeaveFor(string purpose)
    {
        var stays = Object.Active && (RoomData.isMatch || isReady && !RoomData.isMaster);
        if (stays) Ui.ShowMessage("已经准备无法" + purpose);
        return !stays;
    }

    public void ClickBack() =>
        Ui.OpenSecondRightDialog("提示", RoomData.isMaster ? "确定要解散房间吗" : "确定退出房间吗", ClickYes);

    public override void Close()
    {
        base.Close();
        DBWidget.instance?.ShowLair(true);
        DBWidget.instance?.topUI?.SetBackShow(true);
    }

    protected override void OnWake()
    {
        base.OnWake();
        btn_friend.AddListener(() => ChooseTab(guild: false));
        btn_union.AddListener(() => ChooseTab(guild: true));
        btn_fight.AddListener(ClickFight);
        btn_zhunbei.AddListener(ClickFight);
        btn_changeHero.AddListener(() => Leave(SystemType.英雄));
        btn_changeSkill.AddListener(() => Leave(SystemType.技能));
        ShowTabs();
    }

    static void BuildRoomData(Hashtable room)
    {
        RoomData.isMatch = room.GetVal("is_match", 0) == 1;
        RoomData.isMaster = room.GetVal("ownerid", 0) == Player.userId;
        RoomData.roomId = room.GetVal("id", 0);
        RoomData.castleId = room.GetVal("castle", 0);
    }

    void ChooseTab(bool guild)
    {
        showsGuild = guild;
        ShowTabs();
        FlushDataWithInRoom();
    }

    void ShowTabs()
    {
        btn_friend.Get<Image>()!.Sprite = showsGuild ? tabOff : tabOn;
        btn_union.Get<Image>()!.Sprite = showsGuild ? tabOn : tabOff;
        text_friend.Color = showsGuild ? UNSELECT : SELECT;
        text_union.Color = showsGuild ? SELECT : UNSELECT;
    }

    void ShowPeople()
    {
        if (!this.IsLive()) return;
        IEnumerable<Hashtable> all = showsGuild ? Player.GetUnionMembers().Values : Player.myFriends;
        List<Hashtable> people = [.. all.Where(static person => person.GetVal("id", 0) != Player.userId)
            .OrderBy(DBFriendItem.StatusOf).ThenByDescending(static person => person.GetVal("weiwang", 0))];
        nobody.Active = people.Count == 0;
        text_onlineFriend.Text = $"在线 {people.Count(static person => DBFriendItem.StatusOf(person) != DBFriendItem.Offline)}/{people.Count}";
        List<(int, int, bool)> states = people.ConvertAll(static person => (Id(person), DBFriendItem.StatusOf(person), inviteIds.Contains(Id(person))));
        if (states.SequenceEqual(shownPeople)) return;
        shownPeople = states;
        ClickPause.Begin();
        autoGroup.SetDataList(people);

        static int Id(Hashtable person) => person.GetVal("id", 0);
    }

    /// <summary>Friends come and go, and end their fights, while the owner waits for one.</summary>
    IEnumerator Renew()
    {
        while (true)
        {
            yield return untilRenewed;
            if (trans_invite.Active) FlushDataWithInRoom();
        }
    }

    /// <summary>The owner starts, the guest says whether he is ready.</summary>
    void ClickFight()
    {
        if (panel_ready.GetPlayerCount() < 2) Ui.ShowMessage("请等待其他玩家加入");
        else if (!RoomData.isMaster) SayReady(!isReady);
        else if (!isReady) Ui.ShowMessage("请等待队友准备");
        else ZServer.instance?.Call("StartBossBattle", null, RoomData.roomId);
    }

    void SayReady(bool ready)
    {
        // The second click of a double click would take it back.
        ClickPause.Begin();
        ZServer.instance?.Call("RoomUsersAction", (code, _) =>
        {
            if (code != 0 || !this.IsLive()) return;
            isReady = ready;
            SetReadyStatus(ready);
        }, RoomData.roomId, 2, ready ? 1 : 0);
    }

    /// <summary>Goes to another screen, from which the way back leads into the room.</summary>
    void Leave(SystemType system)
    {
        if (MayLeaveFor("更换" + system)) Ui.PushOldAndSkipNewWidget(SystemType.世界Boss, system);
    }

    void ClickYes()
    {
        Close();
        ZServer.instance?.Call("ExitBossRoomUser", null, RoomData.roomId);
        inviteIds.Clear();
        Player.FlushDoubleBossData();
    }

    IEnumerator CountDown(int seconds)
    {
        timerPlate.Active = true;
        for (; seconds >= 0; seconds--)
        {
            text_timer.Text = $"{seconds}秒后开始战斗";
            yield return second;
        }
    }
}
