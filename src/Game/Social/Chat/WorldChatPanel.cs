using static Keepfall.Game.ScreenServices;

namespace Keepfall.Game;

/// <summary>The chat, which slides in over the left of the home screen. Each tab shows the messages of another store in the same list.</summary>
public sealed partial class WorldChatPanel : SideDrawer<WorldChatPanel>
{
    /// <summary>The widest line of text, where it has the whole panel and beside the list of friends.</summary>
    const float WideText = 496, NarrowText = 250;

    const int NoMessages = 166;

    public ChatBtnItem[] chatBtnItems = [];

    /// <summary>How the panel looks on each tab, by the name of its <see cref="BtbType"/>.</summary>
    public VStatusController looks = null!;
    public ChatList messages = null!;

    /// <summary>Shows the guild's chat in the same list.</summary>
    public UnionChatList guild = null!;
    public Template chatMessage = null!, myChatMessage = null!, systemMessageObj = null!;
    public SceneObject systemRedTip = null!, friendRedTip = null!;
    public Label roomText = null!;

    ChatBtnItem? currentZButton;

    public BtbType currentBtType => currentZButton?.currentType ?? BtbType.World;

    public override void Close()
    {
        base.Close();
        MainWidget.instance?.GetMessage();
    }

    public void OnClickBtn(ChatBtnItem button)
    {
        if (button == currentZButton) return;
        if (currentZButton is not null) ZSoundTool.PlaySound("Btn_TagSwitch");
        currentZButton?.SetStatus(ZButton.Status.UnSelected);
        (currentZButton = button).SetStatus(ZButton.Status.Selected);
        // The next tab may have nobody to send an emoji to.
        chooseEmojiPanel.Object.Active = false;
        FlushData();
    }

    /// <summary>Shows the present tab anew, as after a change to the block list.</summary>
    public void FlushData()
    {
        looks.Apply(currentBtType.ToString());
        ChangeDraft();
        guild.follows = currentBtType == BtbType.Union;
        switch (currentBtType)
        {
            case BtbType.World: LoadWorldMessages(); break;
            case BtbType.Union: LoadGuildMessages(); break;
            case BtbType.System: LoadSystemMessage(); break;
            case BtbType.Friend: LoadFriendMessage(); break;
        }
    }

    public void ChooseRoom() => Ui.Open<WorldChatChooseRoomPanel>();

    /// <summary>A line was added to the log.</summary>
    public void ShowSystemMessage()
    {
        if (currentBtType == BtbType.System)
        {
            WCSystemMessage.seeSystemMessage();
            messages.Add(SystemRow(WCSystemMessage.SYSTEM_MESSAGE[^1]), own: false);
        }
        else systemRedTip.Active = true;
    }

    protected override void OnWake()
    {
        base.OnWake();
        foreach (var button in chatBtnItems) button.AddListener(OnClickBtn);
        chooseEmojiPanel.Chosen += SendEmoji;
        if (MainTalkServer.instance is { } world) world.OnTalk += RequestMessage;
        systemRedTip.Active = WCSystemMessage.haveNoSeeSystemMessage;
        InitFriendRedTip();
    }

    protected override void OnStart()
    {
        base.OnStart();
        OnClickBtn(Array.Find(chatBtnItems, static button => button.currentType == BtbType.World)!);
        StartRoutine(RenewFriends());
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        if (MainTalkServer.instance is { } world) world.OnTalk -= RequestMessage;
    }

    static bool IsBlocked(MainTalkServer.TalkMessage message) => Player.isInBlackFriendList(message.id);

    void LoadWorldMessages()
    {
        var said = (MainTalkServer.instance?.talkMsgCache ?? []).Where(static message => !IsBlocked(message)).ToList();
        messages.Load(said.ConvertAll(message => Bubble(message, isNew: false)), Language.Get(NoMessages));
        roomText.Text = "";
        if (MainTalkServer.instance is not { Connected: true } world) return;
        world.RefreshRoomUser().OnComplate += (code, _) =>
        {
            if (code == 0) this.Live()?.roomText.Text = $"{world.roomId}号房间 · {world.UserCount}人在线";
        };
    }

    void LoadGuildMessages()
    {
        roomText.Text = Player.GetUnionFormation(canNull: true).GetVal("name", "");
        guild.Load();
    }

    void LoadSystemMessage()
    {
        WCSystemMessage.seeSystemMessage();
        systemRedTip.Active = false;
        messages.Load(WCSystemMessage.SYSTEM_MESSAGE.Select(SystemRow), Language.Get(NoMessages));
    }

    /// <summary>A new line of the world.</summary>
    void RequestMessage(MainTalkServer.TalkMessage message)
    {
        if (currentBtType == BtbType.World && !IsBlocked(message)) ShowNew(message);
    }

    void ShowNew(MainTalkServer.TalkMessage message) => messages.Add(Bubble(message, isNew: true), own: message.id == Player.userId);

    ChatList.Row Bubble(MainTalkServer.TalkMessage message, bool isNew) => new(message.myTime, parent =>
    {
        var bubble = (message.id == Player.userId ? myChatMessage : chatMessage).Create(parent);
        bubble.Get<WorldChatMessage>()!.Load(message, currentBtType == BtbType.Friend ? NarrowText : WideText, isNew);
        return bubble;
    });

    ChatList.Row SystemRow(string text) => new(null, parent =>
    {
        var row = systemMessageObj.Create(parent);
        row.FindBelow<Label>()!.Text = text;
        return row;
    });
}
