namespace Keepfall.Game;

/// <summary>Somebody's message: a text in a bubble, or an emoji.</summary>
public sealed class WorldChatMessage : Component
{
    public Button headBT = null!;
    public SceneObject messageBg = null!;
    public Text message = null!;
    public SizeFitter textAutoSize = null!;
    public Image emojiIcon = null!;

    MainTalkServer.TalkMessage shown = null!;

    /// <param name="mostWidth">Of the text; what is longer continues on further lines.</param>
    /// <param name="isNew">It has just been said, so it pops out of its tail.</param>
    public void Load(MainTalkServer.TalkMessage worldMessage, float mostWidth, bool isNew)
    {
        shown = worldMessage;
        Get<PersonView>()!.Load(worldMessage.userInfo);
        var emoji = ChooseEmojiPanel.SpriteNameOf(worldMessage.message);
        messageBg.Active = emoji is null;
        emojiIcon.Object.Active = emoji is not null;
        if (emoji is not null) emojiIcon.Sprite = ZResTool.GetSprite(ZResTool.AtlasType.chatemoji, emoji, canNull: true);
        textAutoSize.MostWidth = mostWidth;
        message.Text = emoji is null ? worldMessage.message : "";
        if (isNew) Pop(emoji is null ? messageBg : emojiIcon.Object);
    }

    protected override void OnWake() => headBT.Clicked += () => ZUITool.instance?.OpenMessageTip(shown.id, headBT.Object.Rect, shown.userInfo);

    static void Pop(SceneObject part) => part.Transform.PopIn(.15f);
}
