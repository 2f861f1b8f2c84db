/*
 * Shows one friend as a row with person, guild, rank and online state. LoadInfo fills the row and
 * keeps the table it was given, from which userId and the click handlers read later. SetSelect
 * compares that id with the shared WCFriendMessage.SELECT_USER_ID, so it has to run again whenever
 * the selection changes. A click on the row only raises ClickEvent and leaves the selection as it
 * is.
 */
using System.Collections;

namespace Keepfall.Game;

/// <summary>A friend in the chat panel.</summary>
public sealed class FriendListInfo : Component
{
    const int InGame = 1, Offline = 2;

    static readonly Color quiet = ZMethodTool.RGBToColor(158, 158, 158), green = ZMethodTool.RGBToColor(128, 234, 91),
        pale = ZMethodTool.RGBToColor(203, 254, 244);

    public Label unionName = null!, onlineText = null!;
    public Image onlineImage = null!, rankIcon = null!;
    public Button bgBt = null!, headBt = null!;
    public SceneObject redTip = null!, selectObj = null!;
    public Sprite onlineSprite = null!, outLineSprite = null!;

    Hashtable userInfo = [];

    /// <summary>Raised with the friend's id.</summary>
    public event QelEvent<int>? ClickEvent;

    /// <summary>
    /// Gives 0 before LoadInfo has run. As NoFriend is -1, an unfilled row doesn't count as
    /// selected while nobody is.
    /// </summary>
    public int userId => userInfo.GetVal("id", 0);

    bool isSelect => userId == WCFriendMessage.SELECT_USER_ID;

    public void LoadInfo(Hashtable userdata)
    {
        // Stored first, because SetSelect at the end takes the id from it.
        userInfo = userdata;
        var person = Get<PersonView>()!;
        person.Load(userdata);
        unionName.Text = userdata.GetVal("guild_name", "") is { Length: > 0 } guild ? guild : "暂无公国";
        rankIcon.Sprite = ZResTool.GetRankIcon(userdata.GetVal("weiwang", 0));
        // A missing state counts as offline, and a state other than 1 and 2 is shown as online.
        var status = userdata.GetVal("is_online", Offline);
        var isOffline = status == Offline;
        person.head?.Material = person.headFrame?.Material = isOffline ? Material.Grey : null;
        person.playerName?.Color = isOffline ? quiet : pale;
        onlineImage.Sprite = isOffline ? outLineSprite : onlineSprite;
        onlineText.Color = isOffline ? quiet : green;
        onlineText.Text = isOffline ? "离线：" + Since(userdata.GetVal<DateTime>("lastlogout")) : status == InGame ? "游戏中" : "在线";
        SetSelect();
    }

    /// <summary>Shows whether it is the selected one, which has no new messages.</summary>
    public void SetSelect()
    {
        selectObj.Active = isSelect;
        redTip.Active = !isSelect && WCFriendMessage.NewFriendMessageByUserId(userId);
    }

    protected override void OnWake()
    {
        headBt.Clicked += () => ZUITool.instance?.OpenMessageTip(userId, headBt.Object.Rect, userInfo);
        bgBt.Clicked += () =>
        {
            if (!isSelect) ClickEvent?.Invoke(userId);
        };
    }

    /// <summary>
    /// The first arm that fits wins, so larger units come first, and the casts cut off fractions:
    /// 45 days give 1月前, 90 minutes 1小时前. Less than a minute, or a logout later than the server's
    /// time, gives 刚刚.
    /// </summary>
    static string Since(DateTime logout) => (GamePara.GetServerTime() - logout) switch
    {
        { TotalDays: >= 356 and var days } => (int)days / 356 + "年前",
        { TotalDays: >= 30 and var days } => (int)days / 30 + "月前",
        { TotalDays: >= 1 and var days } => (int)days + "天前",
        { TotalHours: >= 1 and var hours } => (int)hours + "小时前",
        { TotalMinutes: >= 1 and var minutes } => (int)minutes + "分钟前",
        _ => "刚刚",
    };
}
