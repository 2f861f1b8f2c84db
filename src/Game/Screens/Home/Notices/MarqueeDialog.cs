using System.Collections;
using System.Numerics;

namespace Keepfall.Game;

/// <summary>The server's one-line notices, which scroll across the top of the screen one after the other.</summary>
public sealed class MarqueeDialog : QelSingleton<MarqueeDialog>
{
    /// <summary>How far a line travels besides its own length: the width of its window and a margin, in canvas units.</summary>
    const float Way = 566;
    const float LeastPause = 2;

    static readonly string[] compared = ["starttime", "endtime", "version", "num", "content", "interval_time", "speed", "loop"];

    /// <summary>What the server sent last.</summary>
    static List<Hashtable> NOTICE_DATA = [];
    static bool DisplayState;

    public CanvasGroup canvasGroup = null!;
    public Label noticeLabel = null!;

    Routine? task;
    bool IsWaitInterval;

    /// <summary>The notices for this client, in the order in which they play.</summary>
    public static List<Hashtable> NOTICES { get; private set; } = [];

    public static void SetNoticeData(Hashtable table)
    {
        var received = table.GetValList<Hashtable>("notice") ?? [];
        if (MarqueeDataEquals(NOTICE_DATA, received)) return;
        NOTICE_DATA = received;
        var kept = received.FindAll(static notice => IsOn(notice)
            && notice.GetValList<string>("channel_ids")?.Contains(VServer.GetAppChannelId()) == true
            && notice.GetVal("version", "").Split('|').Contains(Device.Version));
        if (MarqueeDataEquals(NOTICES, kept)) return;
        NOTICES = [.. kept.OrderBy(static notice => notice.GetVal("num", 0))];
        if (current is { } marquee) marquee.Restart();
        else if (DisplayState) Play();
    }

    public static void Play()
    {
        DisplayState = true;
        if (current is { } marquee) marquee.Fade(1);
        else if (NOTICES.Count > 0) ZUITool.instance?.Open<MarqueeDialog>()?.Restart();
    }

    public static void Stop()
    {
        DisplayState = false;
        current?.Fade(1);
    }

    /// <summary>Makes room while a search for an opponent runs, whose strip lies in the same place at home.</summary>
    public static void GiveWay() => current?.Fade(.3f);

    /// <summary>Opens the running text in a dialog.</summary>
    public void ShowWhole() => ZUITool.instance?.Open<GameNotice>()?.Open(new() { ["content"] = noticeLabel.Text });

    static bool MarqueeDataEquals(List<Hashtable> old, List<Hashtable> now) => old.Count == now.Count && old.TrueForAll(notice =>
        now.GetData(notice.GetVal("id", 0), "id") is { } same && Array.TrueForAll(compared, key => notice.GetVal(key, "") == same.GetVal(key, "")));

    static bool IsOn(Hashtable notice)
    {
        var now = GamePara.GetServerTimeTick();
        return notice.GetVal("starttime", 0L) <= now && now <= notice.GetVal("endtime", 0L);
    }

    void Fade(float seconds)
    {
        var visible = DisplayState && !IsWaitInterval && NOTICES.Count > 0 && !MatchSuperDialog.isMatching;
        canvasGroup.StopTweens();
        canvasGroup.BlocksRaycasts = visible;
        canvasGroup.Tween(Prop.GroupAlpha, visible ? 1 : 0, seconds);
    }

    void Restart()
    {
        StopRoutine(task);
        task = StartRoutine(Animation());
    }

    IEnumerator Animation()
    {
        var rect = noticeLabel.Object.Rect;
        for (var index = 0; ; index++)
        {
            NOTICES.RemoveAll(static notice => !IsOn(notice));
            IsWaitInterval = false;
            Fade(1);
            if (NOTICES.Count == 0) yield break;

            var notice = NOTICES[index % NOTICES.Count];
            noticeLabel.Text = notice.GetVal("content", "");
            var distance = noticeLabel.PreferredSize.X + Way;
            var seconds = distance / (Math.Max(.1f, notice.GetVal("speed", 6f)) * 20);
            for (var pass = notice.GetVal("loop", 3); pass > 0; pass--)
            {
                ZUITool.InitAnimRectInfo(rect, Vector2.Zero);
                yield return rect.Tween(Prop.AnchoredX, -distance, seconds).With(Ease.Linear);
            }
            IsWaitInterval = true;
            Fade(.5f);
            yield return new WaitSeconds(LeastPause + notice.GetVal("interval", .5f));
        }
    }
}
