using static Keepfall.Game.ScreenServices;

namespace Keepfall.Game;

/// <summary>Where a member writes to his guild, chooses an emoji or offers a fight.</summary>
public sealed class UnionInfoInputFunc : Component
{
    public InputField messageInput = null!;
    public Button sendMessageBt = null!, askFightBt = null!;
    public ChooseEmojiPanel? chooseEmojiPanel;

    /// <summary>The list above it. While that shows the world's chat, what is written goes there.</summary>
    public UnionChatList? chat;

    /// <summary>When the next message may go.</summary>
    float ready;

    bool ToWorld => chat is { follows: false };

    public void OnClickSendbtn()
    {
        messageInput.Focus();
        var (text, limit) = (messageInput.Text, GamePara.gameConfig.GetVal("max_chat_mes_limit", 0));
        if (text.Trim().Length == 0) Ui.ShowMessage("内容不能为空！");
        else if (ToWorld && text.Length > limit) Ui.ShowMessage("输入的字数不能超过" + limit);
        else Send(text.ReplacePB("**").Replace('\n', ' '), () => this.Live()?.messageInput.Text = "");
    }

    public void OnClickAskFightBtn()
    {
        if (Ui.CheckMatchStateTips()) return;
        ZServer.instance?.Call("AskFight", static (code, _) =>
        {
            // The fight has begun if somebody else was waiting for one.
            if (code == 0 && !LoadingConfig.IsRunning) CancelFight.OpenCancelFight();
        });
    }

    protected override void OnWake()
    {
        sendMessageBt.Clicked += OnClickSendbtn;
        askFightBt.Clicked += OnClickAskFightBtn;
        chooseEmojiPanel?.Chosen += code => Send(code, null);
    }

    /// <param name="sent">Runs when the server has taken it.</param>
    void Send(string text, Action? sent)
    {
        ZSoundTool.PlaySound("Btn_TagSwitch");
        var left = MathF.Ceiling(ready - Time.UnscaledNow);
        if (left > 0)
        {
            Ui.ShowMessage(left + "秒之后才能发送消息");
            return;
        }
        ready = Time.UnscaledNow + GamePara.gameConfig.GetVal("send_message_count_time", 0);
        if (ToWorld) MainTalkServer.instance?.SendChat(text, sent);
        else ZServer.instance?.Call("SendMessage", (code, _) =>
        {
            if (code == 0) sent?.Invoke();
        }, text);
    }
}
