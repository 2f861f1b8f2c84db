/*
 * Shows the room's chat as a list of lines and lets players' messages fly over the fight as
 * bullets. OnStart uses the chat connection if there is one, or else logs in to the room of
 * Player.roomId, and Load then replays the cached messages. Each message passes through
 * ReciveMessage, which writes a line and queues a bullet. A routine takes from that queue once a
 * frame, and Fly picks the track, counting in flying what is under way. Lines and bullets come
 * from pools and go back there.
 */
using System.Collections;
using static Keepfall.Game.ScreenServices;

namespace Keepfall.Game;

/// <summary>The chat of those who watch a fight. What players write also flies across the fight.</summary>
public sealed class WatchingChatPanel : Component
{
    const int Tracks = 3, MostLines = 30, Nobody = -1;

    /// <summary>In seconds. What was said longer ago no longer flies.</summary>
    const int LongestWait = 20;

    /// <summary>Seconds after which unused lines and bullets are disposed of.</summary>
    const float PoolTime = 10;

    /// <summary>From the top, in the order in which they are used.</summary>
    static readonly int[] areas = [1, 0, 2, 3, 4];

    public UiRect frame = null!;
    public ScrollView showMessage = null!;
    public InputField inputMessage = null!;
    public Label viewers = null!;
    public UiRect bulletScreenRect = null!;
    public Template watchChatMessage = null!, bulletMessage = null!;

    /// <summary>
    /// The lines on display, oldest first, so that the oldest is the one to go back to the pool.
    /// </summary>
    readonly Queue<SceneObject> shown = [];
    readonly Queue<TServer.TalkMessage> bulletScreenStrPool = [];

    /// <summary>How many bullets fly on each track.</summary>
    readonly int[,] flying = new int[areas.Length, Tracks];

    QelPool<SceneObject> lines = null!, bullets = null!;
    /// <summary>
    /// True once this panel has started the login itself. Only then does OnDestroy close the chat;
    /// a connection found open is left to whoever opened it.
    /// </summary>
    bool ownsConnection;

    static TServer Chat => TServer.instance!;

    SceneObject Content => showMessage.Content.Object;

    public void SendMessage()
    {
        inputMessage.Focus();
        if (inputMessage.Text.Trim().Length == 0) return;
        Chat.SendChat(inputMessage.Text);
        // Cleared at once, without waiting for the server's answer.
        inputMessage.Text = "";
    }

    protected override void OnWake()
    {
        // The pools have to exist before the handlers are attached, since ReciveMessage takes a
        // line from them.
        lines = Pool(watchChatMessage, Content);
        bullets = Pool(bulletMessage, bulletScreenRect.Object);
        Chat.OnTalk += ReciveMessage;
        Chat.OnUserOutIn += ShowViewers;
    }

    protected override void OnStart()
    {
        StartRoutine(CreateBulletMessageTask());
        StartRoutine(MakeRoom());
        if (Chat.Connected)
        {
            Load();
            return;
        }
        TServer.GetAllChatRooms(rooms =>
        {
            // The answer can arrive after the panel is destroyed, hence the check for Live.
            // Without a room of the player's id no login is made.
            if (this.Live() is null || rooms.Find(static room => room.roomid == Player.roomId) is not { } room) return;
            // Set before the login completes, so that a panel destroyed in the meantime still
            // closes the chat.
            ownsConnection = true;
            Chat.LoginInRoom(room).OnComplate += (code, _) =>
            {
                if (code == 0) this.Live()?.Load();
            };
        });
    }

    protected override void OnDestroy()
    {
        // The chat may already be gone here, so its instance is tested instead of using Chat,
        // which assumes there is one.
        if (TServer.instance is not { } chat) return;
        chat.OnTalk -= ReciveMessage;
        chat.OnUserOutIn -= ShowViewers;
        if (ownsConnection) chat.Close();
    }

    void Load()
    {
        ShowViewers();
        foreach (var message in Chat.talkMsgCache) ReciveMessage(message);
    }

    void ShowViewers() => viewers.Text = Chat.UserCount + "人在看";

    void ReciveMessage(TServer.TalkMessage message)
    {
        // Id -1 is ignored altogether. Positive ids get a line and a bullet, the rest, such as the
        // room's -2, only a line.
        if (message.talkUser.id == Nobody) return;
        CreateMessageForShow(message);
        if (message.talkUser.id > 0) bulletScreenStrPool.Enqueue(message);
    }

    void CreateMessageForShow(TServer.TalkMessage message)
    {
        var line = lines.Get(nameof(watchChatMessage))!;
        // A reused line still has its old place among its siblings, so it is moved to the end.
        line.MoveLast();
        var (color, name) = message.talkUser.id > 0 ? ("#ffffff", message.talkUser.name) : ("#ffff00", "[系统]");
        line.Get<Label>()!.Text = $"<color={color}>{name}:</color>{ChooseEmojiPanel.AsText(message.talkMsg)}";
        shown.Enqueue(line);
        // The 31st line sends the first back to the pool, so 30 remain.
        if (shown.Count > MostLines) lines.MyDestory(shown.Dequeue(), nameof(watchChatMessage));
        // The size has to include the new line before the scroll position is set.
        Content.Rect.FlushSize();
        showMessage.VerticalPosition = 0;
    }

    /// <summary>The result shows a fighter's name and stars where the chat lies, and has room above him.</summary>
    IEnumerator MakeRoom()
    {
        while (FightResult.instance is null) yield return null;
        frame.AnchorMin = frame.AnchorMax = frame.Pivot = new(0, 1);
        frame.AnchoredPosition = new(16, -14);
        frame.SetSize(new(316, 190));
        // The offset uses the width set just above, so this has to come after SetSize.
        frame.SlideFrom(new(-frame.Size.X, 0), .3f);
    }

    /// <summary>Sends off one bullet a frame.</summary>
    IEnumerator CreateBulletMessageTask()
    {
        while (true)
        {
            // A message that has waited 20 seconds or more is taken out and dropped, which also
            // uses up its frame. This keeps old cached messages from flying after Load.
            if (bulletScreenStrPool.TryDequeue(out var message) && (GamePara.GetServerTime() - message.receiveTime).TotalSeconds < LongestWait) Fly(message);
            yield return null;
        }
    }

    void Fly(TServer.TalkMessage message)
    {
        var (area, track) = RandomBulletMessageTargetAreaAndTrack(bulletScreenStrPool.Count);
        // Counted before the flight and taken back when it is done. Without the second step the
        // track would seem occupied for good and be chosen less and less.
        flying[area, track]++;
        var bullet = bullets.Get(nameof(bulletMessage))!;
        bullet.Get<BulletMessage>()!.Load(ChooseEmojiPanel.AsText(message.talkMsg), area, track, message.talkUser.id == Player.userId).WhenDone(() =>
        {
            flying[area, track]--;
            bullets.MyDestory(bullet, nameof(bulletMessage));
        });
    }

    /// <summary>The emptiest area, and its emptiest track. The more messages wait, the more areas are used.</summary>
    (int Area, int Track) RandomBulletMessageTargetAreaAndTrack(int waiting)
    {
        // Up to 3 waiting messages use only area 1, 4 to 10 use areas 1, 0 and 2, 11 to 20 add
        // area 3, and more add area 4. MinBy keeps the first of equals, so nothing is random: with
        // 5 waiting, two bullets in area 1 and none elsewhere, area 0 and its track 0 are chosen.
        var area = areas.Take(waiting > 20 ? 5 : waiting > 10 ? 4 : waiting > 3 ? 3 : 1)
            .MinBy(area => Enumerable.Range(0, Tracks).Sum(track => flying[area, track]));
        return (area, Enumerable.Range(0, Tracks).MinBy(track => flying[area, track]));
    }

    /// <summary>
    /// Items are switched off when they go back and on when they are taken again, and stay under
    /// the same parent meanwhile.
    /// </summary>
    QelPool<SceneObject> Pool(Template template, SceneObject parent) =>
        new(_ => template.Create(parent), static (_, item) => item.Active = true, static (_, item) => item.Active = false, PoolTime, this);
}
