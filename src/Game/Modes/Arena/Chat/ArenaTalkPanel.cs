using System.Collections;

namespace Keepfall.Game;

/// <summary>The chat of everybody in the arena. There is a small form and a big one.</summary>
public abstract class ArenaTalkPanel : ArenaObjElement_CheckUpdate
{
    const int EmptyText = 1220;

    /// <summary>Stands where a name would before the room's own lines.</summary>
    protected const string RoomMark = "<color=#ffe27f>[系统]</color>";

    public InputField inputField = null!;
    public Button sendTextButton = null!;
    public Label watchCountText = null!;

    /// <summary>Shows the other form.</summary>
    public Button sizeButton = null!;

    protected abstract void Load(IEnumerable<TServer.TalkMessage> messages);

    protected abstract void Add(TServer.TalkMessage message);

    protected static bool IsOwn(TServer.TalkMessage message) => message.talkUser.id == ZUserData.instance?.userId;

    /// <summary>Messages from the room itself have negative ids.</summary>
    protected static bool IsOfRoom(TServer.TalkMessage message) => message.talkUser.id < 0;

    public void Send()
    {
        inputField.Focus();
        var text = inputField.Text.Trim();
        if (text.Length == 0) ZUITool.instance?.ShowMessage(Language.Get(EmptyText));
        else if (arenaMatchWidget.SendTalk(text)) inputField.Text = "";
    }

    protected override void OnWake()
    {
        base.OnWake();
        sendTextButton.Clicked += Send;
    }

    protected override void OnEnable()
    {
        arenaMatchWidget.OnTalkReceiveData += Receive;
        ShowCount();
        StartRoutine(LoadOnceShown());

        // What lies in the panel is enabled after it.
        IEnumerator LoadOnceShown()
        {
            yield return null;
            Load((TServer.instance?.talkMsgCache ?? []).Where(IsShown));
        }
    }

    protected override void OnDisable() => arenaMatchWidget.OnTalkReceiveData -= Receive;

    protected override void ArenaMatchWidget_OnUpdateArenaData() => ShowCount();

    static bool IsShown(TServer.TalkMessage message) => ZUserData.instance?.isInBlackFriendList(message.talkUser.id) != true;

    void Receive(TServer.TalkMessage message)
    {
        if (IsShown(message)) Add(message);
    }

    void ShowCount() => watchCountText.Text = $"观战人数: {Arena?.userCount}";
}
