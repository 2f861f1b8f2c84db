using static Keepfall.Game.ScreenServices;

namespace Keepfall.Game;

/// <summary>The guild's hall: its chat with offers to fight, and the members' requests for fragments.</summary>
public sealed partial class UnionInfoPanel : HaveUnionPanelBase
{
    const int Online = 461, Gifts = 462;

    public UnionInfoShow infoShow = null!;
    public UnionChatList chat = null!;
    public Label onLineText = null!;

    /// <summary>The two pages.</summary>
    public Toggle unionChatBtn = null!, donateChatBtn = null!;
    public SceneObject chatPage = null!, donatePage = null!;

    /// <summary>These explain what they show.</summary>
    public Button onLineInfo = null!, leftDonateInfo = null!;

    public override void Open(bool showAnim)
    {
        if (!Object.Active) SwitchUnionPanelBut(BtbType.Union);
        base.Open(showAnim);
        ShowMembers();
        Player.FlushMyUnionFriendStatus(() => this.Live()?.ShowMembers());
        Player.GetChatMes()?.OnComplate += (_, _) =>
        {
            if (chat.Live()?.Running == true) chat.Load();
        };
        LoadDonateLeftCount();
        DonateTask();
    }

    /// <summary>The world's chat takes the place of the guild's. It has no tab here, so none is on while it shows.</summary>
    public void SwitchUnionPanelBut(BtbType page)
    {
        if (page is not (BtbType.World or BtbType.Union or BtbType.Donate)) return;
        unionChatBtn.On = page == BtbType.Union;
        donateChatBtn.On = page == BtbType.Donate;
        if (page == BtbType.World) ChangeState(page);
    }

    public void CreatWorldMesTask() => chat.LoadWorld();

    /// <summary>Adds the newest line of the world.</summary>
    public void RequestMessage()
    {
        if (!chat.follows && MainTalkServer.instance?.GetLastTalkMsg() is { } message) chat.AddWorld(message);
    }

    /// <summary>Shows who the guild has now, and how many of them are online.</summary>
    public void ShowMembers()
    {
        infoShow.Load();
        var members = Player.GetUnionMembers().Values;
        GamePara.unionOnLineCount = members.Count(static member => member.GetVal("is_online", 0) != Friendship.Offline);
        onLineText.Text = $"在线 {GamePara.unionOnLineCount}/{members.Count}";
    }

    protected override void OnWake()
    {
        base.OnWake();
        unionChatBtn.Changed += on =>
        {
            if (on) ChangeState(BtbType.Union);
        };
        donateChatBtn.Changed += on =>
        {
            if (on) ChangeState(BtbType.Donate);
        };
        donateBtn.Clicked += OpenDonateDialog;
        tip.skipHideMes += SkipHideMes;
        onLineInfo.AddToolDialogClick(Online);
        leftDonateInfo.AddToolDialogClick(Gifts);
        ZUserData.BlockListLoaded += DonateTask;
        MainTalkServer.instance?.OnTalk += Hear;
    }

    protected override void OnDestroy()
    {
        ZUserData.BlockListLoaded -= DonateTask;
        MainTalkServer.instance?.OnTalk -= Hear;
    }

    void ChangeState(BtbType page)
    {
        chatPage.Active = page != BtbType.Donate;
        donatePage.Active = page == BtbType.Donate;
        if (page == BtbType.World) CreatWorldMesTask();
        else if (!chat.follows)
        {
            chat.follows = true;
            chat.Load();
        }
    }

    void Hear(MainTalkServer.TalkMessage message) => RequestMessage();
}
