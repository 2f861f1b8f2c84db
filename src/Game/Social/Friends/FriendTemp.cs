using System.Collections;
using static Keepfall.Game.ScreenServices;

namespace Keepfall.Game;

/// <summary>Somebody in a list of the friend dialog. Each list has rows of its own kind, with what can be done there.</summary>
public abstract class FriendTemp : TempBase
{
    const float LeaveSeconds = .2f;

    static readonly Color oddGround = Color.Parse("#f4e3c6");

    /// <summary>The oldest first. A month has 30 days, a year twelve of them.</summary>
    static readonly (long Seconds, string Unit)[] ages =
        [(31_104_000, "年前"), (2_592_000, "月前"), (604_800, "周前"), (86_400, "天前"), (3600, "小时前"), (60, "分钟前")];

    public Label unionName = null!, point = null!;
    public Image rankIcon = null!;

    /// <summary>His profile. A click on his head shows his card.</summary>
    public Button? btn_userInfo;
    public Button face = null!;

    /// <summary>How long somebody has been offline.</summary>
    public RichText? tx_outLine;

    /// <summary>Keeps a second click from sending the call again.</summary>
    bool waits;

    public int friendId => data.GetVal("id", 0);

    protected int status => data.GetVal("is_online", Friendship.Offline);

    protected Hashtable data { get; private set; } = [];

    /// <summary>How long ago the given number of seconds is, in its largest unit.</summary>
    public static string OutlineTime(long seconds)
    {
        var age = Array.Find(ages, age => seconds >= age.Seconds);
        return "离线:" + (age.Unit is null ? "刚刚" : seconds / age.Seconds + age.Unit);
    }

    public override void Load(object friend)
    {
        data = (Hashtable)friend;
        Get<PersonView>()!.Load(data);
        BgByIndex(Object.FindAbove<FriendList>()?.IndexOf(data) ?? 0);
        var points = data.GetVal("weiwang", 0);
        point.Text = RankNumberOrStarLevelShow.Text(points);
        rankIcon.Sprite = ZResTool.GetRankIcon(points);
        unionName.Text = GuildName();
        Get<VStatusController>()!.Apply(status switch { Friendship.Free => "在线", Friendship.InGame => "游戏中", _ => "离线" });
        if (status is not (Friendship.Free or Friendship.InGame))
            tx_outLine?.Text = OutlineTime((long)Math.Min((GamePara.GetServerTime() - data.GetVal<DateTime>("lastlogout")).TotalSeconds, int.MaxValue));
    }

    /// <summary>Rows have two grounds in turn.</summary>
    public void BgByIndex(int index) => Get<Image>()!.Color = index % 2 == 0 ? Color.White : oddGround;

    protected override void OnWake()
    {
        btn_userInfo?.Clicked += () => Ui.NewUserInfoDialog(friendId);
        face.Clicked += () => MyInfoDialog.Open(friendId);
    }

    /// <summary>Invited players come with their guild as "duchy".</summary>
    string GuildName() => data.GetVal("guild_name", data.GetVal("duchy", "")) is { Length: > 0 } guild ? guild : "暂无公国";

    /// <summary>Calls the server about this person, whose id is the first argument. Does nothing while such a call is on its way.</summary>
    /// <param name="failure">What the player is told besides the server's reason.</param>
    protected void Ask(string method, Action<Hashtable> done, string? failure = null, params object?[] more)
    {
        if (waits) return;
        waits = true;
        var person = data;
        ZServer.instance!.CallWithoutMask(method, (code, _) =>
        {
            waits = false;
            if (code == 0) done(person);
            else if (failure is not null) Ui.DialogOpen(failure);
        }, [friendId, .. more]);
    }

    /// <summary>The row slides out, and its person leaves that list. The player may look at another one by then.</summary>
    protected void Leave(Hashtable person, FriendDialog.FriendType list)
    {
        if (this.Live() is null || data != person) FriendDialog.current?.Remove(person, list);
        else Object.Rect.Tween(Prop.AnchoredX, Object.Rect.AnchoredPosition.X + Object.Rect.Size.X, LeaveSeconds)
            .WhenDone(() => FriendDialog.current?.Remove(person, list));
    }
}
