/*
 * Turns arena messages into rows of a ChatList, while the base class filters them and decides when
 * they come. Cached messages reach Load one frame after the panel is enabled, later ones reach Add
 * one by one. Both go through Row, which pairs the receive time with a delegate that builds the
 * object under the parent it is given.
 */
namespace Keepfall.Game;

/// <summary>The arena's chat with heads and times.</summary>
public sealed class ArenaTalk_BigPanel : ArenaTalkPanel
{
    /// <summary>Of the text in a bubble.</summary>
    const float WidestText = 400;

    public ChatList messages = null!;
    public Template chatMessage = null!, myChatMessage = null!, notice = null!;

    protected override void OnWake()
    {
        base.OnWake();
        sizeButton.Clicked += arenaMatchWidget.SetLittleTalk;
    }

    protected override void OnEnable()
    {
        base.OnEnable();
        ZSoundTool.PlaySound("Form_Open");
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        ZSoundTool.PlaySound("Form_Close");
    }

    protected override void Load(IEnumerable<TServer.TalkMessage> lines) => messages.Load(lines.Select(line => Row(line, isNew: false)), "还没有人说话");

    protected override void Add(TServer.TalkMessage message) => messages.Add(Row(message, isNew: true), IsOwn(message));

    /// <summary>
    /// The room's own lines are sorted out first, since they get a plain notice and no bubble.
    /// </summary>
    ChatList.Row Row(TServer.TalkMessage message, bool isNew) => new(message.receiveTime, parent =>
    {
        if (IsOfRoom(message))
        {
            var line = notice.Create(parent);
            line.FindBelow<Label>()!.Text = RoomMark + message.talkMsg;
            return line;
        }
        var bubble = (IsOwn(message) ? myChatMessage : chatMessage).Create(parent);
        bubble.Get<WorldChatMessage>()!.Load(Of(message), WidestText, isNew);
        return bubble;
    });

    /// <summary>
    /// Repacks a message in the form that WorldChatMessage loads, with the speaker in a table under
    /// string keys. The id is the speaker's.
    /// </summary>
    static MainTalkServer.TalkMessage Of(TServer.TalkMessage message)
    {
        var user = message.talkUser;
        var person = new System.Collections.Hashtable
        {
            ["user_id"] = user.id, ["name"] = user.name, ["head"] = user.head, ["headbox"] = user.headbox, ["title"] = user.title,
        };
        return new() { id = user.id, userInfo = person, message = message.talkMsg, myTime = message.receiveTime };
    }
}
