using static Keepfall.Game.ScreenServices;

namespace Keepfall.Game;

/// <summary>Sending texts and emojis. Each channel cools down by itself.</summary>
public sealed partial class WorldChatPanel
{
    const int NobodySelected = 197;

    /// <summary>By channel, the parameter with the seconds between two messages.</summary>
    static readonly Dictionary<BtbType, string> coolDowns = new()
    {
        [BtbType.World] = "send_message_count_time",
        [BtbType.Union] = "principality_news_cooling",
        [BtbType.Friend] = "friends_message_cooling",
    };

    /// <summary>By channel, when it can send again.</summary>
    readonly Dictionary<BtbType, float> ready = [];

    /// <summary>What was typed and not sent, by channel and friend: words meant for one must not reach another.</summary>
    readonly Dictionary<(BtbType Channel, int Friend), string> drafts = [];

    (BtbType Channel, int Friend) addressee;

    public InputField inputMessage = null!;
    public UiRect sendMessageBT = null!;
    public ChooseEmojiPanel chooseEmojiPanel = null!;

    public void SendMessage()
    {
        inputMessage.Focus();
        var (text, limit) = (inputMessage.Text, GamePara.gameConfig.GetVal("max_chat_mes_limit", 0));
        if (IsCoolingDown()) return;
        if (text.Length > limit) Ui.ShowMessage("输入的字数不能超过" + limit);
        else if (text.Trim().Length == 0) Ui.ShowMessage("请先输入内容再发送");
        else Send(text.ReplacePB("**"), () => this.Live()?.inputMessage.Text = "");
    }

    /// <summary>Keeps what was typed for the former addressee, and shows what waits for the present one.</summary>
    void ChangeDraft()
    {
        var next = (currentBtType, currentBtType == BtbType.Friend ? WCFriendMessage.SELECT_USER_ID : WCFriendMessage.NoFriend);
        if (next == addressee) return;
        drafts[addressee] = inputMessage.Text;
        inputMessage.Text = drafts.GetValueOrDefault(addressee = next, "");
    }

    void SendEmoji(string code)
    {
        if (!IsCoolingDown()) Send(code, null);
    }

    bool IsCoolingDown()
    {
        ZSoundTool.PlaySound("Btn_TagSwitch");
        var left = MathF.Ceiling(ready.GetValueOrDefault(currentBtType) - Time.UnscaledNow);
        if (left <= 0) return false;
        Ui.ShowMessage(left + "秒之后才能发送消息");
        sendMessageBT.Shake(Prop.Anchored, new(4, 0), .3f, 8);
        return true;
    }

    /// <param name="sent">Runs when the server has taken it.</param>
    void Send(string text, Action? sent)
    {
        switch (currentBtType)
        {
            case BtbType.Union when !Player.GetIsJoinUnion():
                Ui.ShowMessage("请加入公国后再发言!");
                return;
            case BtbType.Friend when !WCFriendMessage.HasSelection:
                Ui.ShowMessage(Language.Get(NobodySelected));
                return;
            case BtbType.World:
                MainTalkServer.instance?.SendChat(text, sent);
                break;
            case BtbType.Union:
                ZServer.instance?.Call("SendMessage", (code, _) =>
                {
                    if (code == 0) sent?.Invoke();
                }, text);
                break;
            case BtbType.Friend:
                WCFriendMessage.SendFriendMessage(text, sent);
                break;
        }
        ready[currentBtType] = Time.UnscaledNow + GamePara.gameConfig.GetVal(coolDowns[currentBtType], 0);
    }
}
