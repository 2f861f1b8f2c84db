using System.Collections;
using static Keepfall.Game.ScreenServices;

namespace Keepfall.Game;

/// <summary>The player's friends, people he could befriend, requests to him, and those he has blocked. A search stands above all four lists.</summary>
public sealed class FriendDialog : DialogBase<FriendDialog>
{
    const int BannedWord = 204, NobodyToRecommend = 29, NoRequests = 439;

    static readonly WaitSeconds untilRenewed = new(5);

    /// <summary>The tabs, their lists and the rows for somebody who was found, in the order of <see cref="FriendType"/>.</summary>
    public ButCommonItem[] tabs = [];
    public FriendList[] lists = [];
    public Template[] rows = [];

    /// <summary>Says above what was found whose list follows.</summary>
    public Label listName = null!;

    /// <summary>Where the search puts whom it finds.</summary>
    public SceneObject pos = null!;

    /// <summary>With and without somebody found.</summary>
    public VStatusController page = null!;
    public Label ownId = null!;
    public InputField findName = null!;

    /// <summary>Asked for once each time that the dialog opens.</summary>
    List<Hashtable>? recFriendList;

    FriendType? currentTab;
    QelRequest? flushMyFriendsStatusTask;
    Routine? renewing;
    bool isfristOpen;

    public enum FriendType { myFriend, newFriend, recFriend, blackFriend }

    public bool ShowsMyFriends => currentTab == FriendType.myFriend;

    /// <summary>The friends as they are shown.</summary>
    public List<Hashtable> friendList { get; private set; } = [];

    public override void Load(bool anim = true, bool sound = true)
    {
        base.Load(anim, sound);
        (currentTab, recFriendList, isfristOpen) = (null, null, true);
        ownId.Text = "ID:" + Player.userId;
        findName.Text = "";
        ClearFound();
        ShowNewApplyTip(Requests);
        tabs[(int)FriendType.myFriend].SetRedPoint(false);
        Select(FriendType.myFriend);
        renewing?.Stop();
        renewing = StartRoutine(Renew());
    }

    /// <summary>Reloads the friends and who of them is online, and shows them if their tab is open.</summary>
    public IEnumerator LoadMyFriends()
    {
        var request = Player.GetAllFriendList();
        yield return request;
        if (request.code != 0)
        {
            Ui.DialogOpen(request.data?.ToString() ?? "", Close);
            yield break;
        }
        friendList = Sorted((List<Hashtable>)request.data!);
        if (pos.FindBelow<RecFriendTemp>() is { } found && Friendship.IsFriend(found.friendId)) ClearFound();
        if (!ShowsMyFriends) yield break;
        lists[(int)FriendType.myFriend].Load(friendList);
        var first = isfristOpen;
        isfristOpen = false;
        if (first && friendList.Count == 0) Select(FriendType.recFriend);
    }

    /// <summary>Somebody new asks to become a friend, or a request was answered.</summary>
    public void ApplyFriends()
    {
        ShowNewApplyTip(Requests);
        if (currentTab == FriendType.newFriend) lists[(int)FriendType.newFriend].Load(Requests);
    }

    /// <summary>There is a new friend: he joins the list, or its tab is marked.</summary>
    public void ShowAgreeFriend()
    {
        if (ShowsMyFriends) StartRoutine(LoadMyFriends());
        else tabs[(int)FriendType.myFriend].SetRedPoint(true);
    }

    /// <summary>Asks again who is online. Everybody keeps his place.</summary>
    public void FlushMyFriendsStatus()
    {
        if (flushMyFriendsStatusTask is { complate: false }) return;
        flushMyFriendsStatusTask = Player.GetAllFriendList((code, friends) =>
        {
            if (code == 0) this.Live()?.lists[(int)FriendType.myFriend].Update((List<Hashtable>)friends!);
        });
    }

    /// <summary>Somebody has left one of the lists.</summary>
    public void Remove(Hashtable person, FriendType from)
    {
        var id = person.GetVal("id", 0);
        if (from == FriendType.myFriend) friendList.RemoveData(id, "id");
        lists[(int)from].Remove(id);
        if (pos.FindBelow<FriendTemp>()?.friendId == id) ClearFound();
        ShowNewApplyTip(Requests);
    }

    public void Find()
    {
        var text = findName.Text.Trim();
        if (text.Length == 0) Ui.DialogOpen("输入不能为空");
        else if (text == Player.GetUser().GetVal("name", "")) Ui.DialogOpen("不能搜索自己");
        else if (text.HasPB()) Ui.ShowMessage(Language.Get(BannedWord));
        else ZServer.instance?.Call("SearchFriend", (code, person) =>
        {
            if (code != 0 || this.Live() is null) return;
            if (person is Hashtable found) ShowFound(found);
            else Ui.DialogOpen("未找到该玩家！");
        }, text);
    }

    protected override void OnWake()
    {
        foreach (var (type, tab) in tabs.Index()) tab.Init(() => Select((FriendType)type));
        lists[(int)FriendType.recFriend].WhenEmpty(Language.Get(NobodyToRecommend));
        lists[(int)FriendType.newFriend].WhenEmpty(Language.Get(NoRequests));
    }

    /// <summary>Friends come and go while the player looks at them.</summary>
    IEnumerator Renew()
    {
        while (true)
        {
            yield return untilRenewed;
            if (ShowsMyFriends) FlushMyFriendsStatus();
        }
    }

    static List<Hashtable> Requests =>
        (Player.GetAllApplyFriendList(canNull: true) ?? []).FindAll(static person => !Player.isInBlackFriendList(person.GetVal("id", 0)));

    static List<Hashtable> Sorted(List<Hashtable> friends) =>
    [
        .. friends.OrderBy(static friend => friend.GetVal("is_online", 0)).ThenByDescending(static friend => friend.GetVal("weiwang", 0))
            .ThenBy(static friend => friend.GetVal("id", 0)),
    ];

    void Select(FriendType tab)
    {
        if (tab == currentTab) return;
        if (currentTab is not null) ZSoundTool.PlaySound("Btn_TagSwitch");
        currentTab = tab;
        foreach (var (type, button) in tabs.Index())
        {
            button.Load(type == (int)tab);
            lists[type].Object.Active = type == (int)tab;
        }
        listName.Text = tab switch { FriendType.myFriend => "我的好友", FriendType.newFriend => "好友申请", FriendType.recFriend => "推荐的城主", _ => "黑名单" };
        if (tab is FriendType.newFriend or FriendType.blackFriend) ClearFound();
        switch (tab)
        {
            case FriendType.myFriend:
                tabs[(int)tab].SetRedPoint(false);
                StartRoutine(LoadMyFriends());
                break;
            case FriendType.recFriend:
                LoadRecFrends();
                break;
            case FriendType.newFriend:
                ApplyFriends();
                break;
            default:
                lists[(int)tab].Load(Player.blackFriendData.OrderBy(static person => person.GetVal("status", 0)));
                break;
        }
    }

    void LoadRecFrends()
    {
        if (recFriendList is { } known) lists[(int)FriendType.recFriend].Load(known.Where(static person => !Friendship.IsFriend(person.GetVal("id", 0))));
        else Player.FlushRecommend(() =>
        {
            if (this.Live() is null) return;
            recFriendList = Player.GetRecommendFriend();
            lists[(int)FriendType.recFriend].Load(recFriendList!);
        });
    }

    /// <summary>A single request of somebody who is a friend already doesn't count.</summary>
    void ShowNewApplyTip(List<Hashtable> requests) =>
        tabs[(int)FriendType.newFriend].SetRedPoint(requests.Count > 1 || requests is [var only] && !Friendship.IsFriend(only.GetVal("id", 0)));

    void ShowFound(Hashtable person)
    {
        ClearFound();
        var id = person.GetVal("id", 0);
        var type = Friendship.IsFriend(id) ? FriendType.myFriend : Player.isInBlackFriendList(id) ? FriendType.blackFriend : FriendType.recFriend;
        rows[(int)type].Create(pos).Get<FriendTemp>()!.Load(person);
        // He need not stand among the recommended ones, too.
        recFriendList?.RemoveData(id, "id");
        lists[(int)FriendType.recFriend].Remove(id);
        page.Apply("找到");
    }

    void ClearFound()
    {
        pos.ClearChildren();
        page.Apply("没找");
    }
}
