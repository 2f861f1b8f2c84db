/*
 * Shows the guild's chat, or for a time the world's, in one ChatList. Load and LoadWorld replace
 * the whole content, while Add and AddWorld append single messages as new. Row and WorldRow wrap
 * each message in a function that builds its object under a given parent from the fitting
 * template. The follows flag keeps guild messages out while the world's chat is shown, and blocked
 * players are left out whenever a list is loaded.
 */
using static Keepfall.Game.ScreenServices;

namespace Keepfall.Game;

/// <summary>The guild's chat in a list. New lines and offers to fight arrive by themselves, and offers that have ended go.</summary>
public sealed class UnionChatList : Component
{
    const int NoMessages = 166;

    const float FoldSeconds = .2f;

    public ChatList messages = null!;
    public Template chatMessage = null!, myChatMessage = null!, notice = null!, fightOffer = null!;

    /// <summary>Also says who asks for fragments.</summary>
    public bool showsRequests;

    /// <summary>Names the player by his position.</summary>
    public bool saysYou;

    /// <summary>Of the text in a bubble.</summary>
    public float widestText = 496;

    /// <summary>False while the list shows another chat.</summary>
    public bool follows = true;

    /// <summary>
    /// History is loaded with isNew false; only lines that arrive through Add count as new.
    /// </summary>
    public void Load() => messages.Load(WCUnionMessage.Shown.Where(Shows).Select(message => Row(message, isNew: false)), Language.Get(NoMessages));

    /// <summary>Shows the world's chat, until <see cref="follows"/> is set again.</summary>
    public void LoadWorld()
    {
        // Cleared first, so that Add, Sift and OnEnable leave the world's chat alone. Setting it
        // again doesn't bring the guild's chat back by itself; that takes a call of Load.
        follows = false;
        var said = (MainTalkServer.instance?.talkMsgCache ?? []).Where(static message => !Player.isInBlackFriendList(message.id));
        messages.Load(said.Select(message => WorldRow(message, isNew: false)), Language.Get(NoMessages));
    }

    public void AddWorld(MainTalkServer.TalkMessage message) => messages.Add(WorldRow(message, isNew: true), own: message.id == Player.userId);

    protected override void OnWake()
    {
        // These events belong to types, not to this object, so OnDestroy must remove the handlers
        // or they would keep a destroyed list alive and call it.
        WCUnionMessage.Said += Add;
        WCUnionMessage.OfferEnded += RemoveOffers;
        ZUserData.BlockListLoaded += Sift;
    }

    protected override void OnEnable()
    {
        // Messages that came while the list was disabled were skipped by Add, so they are fetched
        // here from WCUnionMessage.Shown.
        if (follows) Load();
    }

    protected override void OnDestroy()
    {
        WCUnionMessage.Said -= Add;
        WCUnionMessage.OfferEnded -= RemoveOffers;
        ZUserData.BlockListLoaded -= Sift;
    }

    void Sift()
    {
        // A changed block list can hide or reveal old lines, so the whole list is loaded again.
        if (follows && Running) Load();
    }

    /// <summary>
    /// Requests for fragments pass only if showsRequests is set; blocked players' messages of any
    /// type don't.
    /// </summary>
    bool Shows(UnionTempMes message) => (showsRequests || message.type != UnionChatType.Request) && !Player.isInBlackFriendList(message.id);

    void Add(UnionTempMes message)
    {
        if (!follows || !Running || !Shows(message)) return;
        if (message.type == UnionChatType.Fight) ZSoundTool.PlaySound("Form_Open");
        messages.Add(Row(message, isNew: true), own: message.id == Player.userId);
    }

    void RemoveOffers(int userId)
    {
        foreach (var offer in messages.messageScroll.Content.Object.FindAllBelow<OtherFight>())
        {
            // Only the offers of this player go. Each is destroyed after it has folded, so that
            // the animation can be seen.
            if (offer.enemyId != userId) continue;
            ZSoundTool.PlaySound("Form_Close");
            offer.Object.Rect.Tween(Prop.Scale, new(1, 0, 1), FoldSeconds).WhenDone(offer.Object.Destroy);
        }
    }

    /// <summary>
    /// Normal and Fight have their own templates; every other type becomes a notice.
    /// </summary>
    ChatList.Row Row(UnionTempMes message, bool isNew) => new(message.myTime, message.type switch
    {
        UnionChatType.Normal => parent => Bubble(message, isNew, parent),
        UnionChatType.Fight => parent => Offer(message, parent),
        _ => parent => Notice(message, parent),
    });

    SceneObject Bubble(UnionTempMes message, bool isNew, SceneObject parent)
    {
        // Set before the bubble loads the message.
        message.userInfo = message.data;
        var bubble = (message.id == Player.userId ? myChatMessage : chatMessage).Create(parent);
        bubble.Get<WorldChatMessage>()!.Load(message, widestText, isNew);
        bubble.FindBelow<PositionBadge>()?.Load(message.data.GetVal("position", 2));
        // Replaces the player's own name with his position, after Load so that it isn't
        // overwritten.
        if (saysYou && message.id == Player.userId)
            bubble.Get<PersonView>()!.playerName?.Text = $"您({GamePara.GetUnionPosName(Player.userUnionData.GetVal("position", 2))})";
        return bubble;
    }

    ChatList.Row WorldRow(MainTalkServer.TalkMessage message, bool isNew) => new(message.myTime, parent =>
    {
        var bubble = (message.id == Player.userId ? myChatMessage : chatMessage).Create(parent);
        bubble.Get<WorldChatMessage>()!.Load(message, widestText, isNew);
        // The templates are shared with the guild's chat, so the position badge is hidden for the
        // world's.
        bubble.FindBelow<PositionBadge>()?.Object.Active = false;
        return bubble;
    });

    SceneObject Offer(UnionTempMes message, SceneObject parent)
    {
        var offer = fightOffer.Create(parent);
        offer.Get<OtherFight>()!.Load(message.data);
        offer.FindBelow<PositionBadge>()?.Load(message.data.GetVal("position", 2));
        return offer;
    }

    SceneObject Notice(UnionTempMes message, SceneObject parent)
    {
        var row = notice.Create(parent);
        // A request is put into words from the name and the card's id; other notices bring their
        // own text, in which a|b is shown as a b.
        row.FindBelow<Label>()!.Text = message.type == UnionChatType.Request
            ? $"{ResidentMark.NameOf(message.id, message.data.GetVal("name", ""))} 发起了{new WantedCard(message.data.GetVal("skillid", 0)).Name} 的请求捐赠"
            : message.message.Replace("|", " ");
        return row;
    }
}
