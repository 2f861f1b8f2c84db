using System.Collections;
using static Keepfall.Game.GamePara;

namespace Keepfall.Game;

/// <summary>Finds an opponent, or takes the room that the server named, and sets the fight up. Its routines run on the launcher, across scenes.</summary>
public static partial class LoadingConfig
{
    /// <summary>Seconds that a search may take, and entering a room again.</summary>
    const int MatchLimit = 120;

    /// <summary>The play types of <see cref="FIGHT_SINGLE_TYPES"/> run on the client alone.</summary>
    public static readonly bool standalone = true;

    /// <summary>The play types whose room the server has named already.</summary>
    static readonly string[] directTypes = [FIGHT_TYPE_FPVSFP, FIGHT_TYPE_ARENA_WAR, FIGHT_TYPE_DoubleCooperation_PVE, FIGHT_TYPE_THREE, FIGHT_TYPE_GPVSFP];

    /// <summary>Lets the tutorial and other modes edit a fight's setup before it starts.</summary>
    public static QelEvent<FightDataStruct>? NewGuideResetHT;

    static Routine? matchTask, checkMatchTask;

    /// <summary>A search runs, or the way into a room.</summary>
    public static bool IsRunning => matchTask is { Running: true };

    /// <summary>The latest search.</summary>
    public static FightSearch? Search { get; private set; }

    /// <summary>The time of the search's or room entry's last progress.</summary>
    public static float lastMatchTime { get; private set; }

    /// <summary>Searches for an opponent. A local play type starts the practice fight instead.</summary>
    public static void OpenDialogTask(string type, Action close, Hashtable? room, int retry)
    {
        if (!RunsAlone(type))
        {
            Begin(new(type, close, room, retry), MatchTask(type, room, retry));
            return;
        }
        MarqueeDialog.Stop();
        TrainingGround(type, startFight: true);
    }

    public static void ChangeCloseEvent(Action close) => Search = Search is null ? null : Search with { Close = close };

    /// <summary>Ends the search or the room entry.</summary>
    /// <param name="msg">Why it failed, for the player.</param>
    public static void StopMatch(string? type = null, Action? close = null, string? msg = null)
    {
        if (type is not null && ZUserData.instance is { isWatch: true }) VServer.current?.manager.Call("CancelMatching", type);
        close?.Invoke();
        if (msg is not null) ZUITool.instance?.DialogOpen(msg);
        checkMatchTask?.Stop();
        matchTask?.Stop();
        ZUITool.instance?.HiddenStatusMask();
        MatchSuperDialog.current?.Close();
    }

    /// <summary>Asks the server to end the search. The callback gets false when the match is made already; the player has been told.</summary>
    public static void CancelMatching(string type, Action<bool> then) => VServer.current?.manager.Call("CancelMatching", (code, data) =>
    {
        const int AlreadyMatched = -4;
        if (code == AlreadyMatched) ZUITool.instance?.ShowMessage("匹配已经成功，不能取消匹配");
        else if (code != 0) Log.Error($"{code} ExitMatch {data}");
        then(code != AlreadyMatched);
    }, type);

    /// <summary>Whether a play type needs no fight server.</summary>
    public static bool RunsAlone(string? type) => standalone && type is not null && FIGHT_SINGLE_TYPES.Contains(type);

    static void Begin(FightSearch search, IEnumerator task)
    {
        StopMatch();
        Search = search;
        lastMatchTime = Time.Now;
        checkMatchTask = VLaunch.instance?.StartRoutine(CheckMatchTask(search.Type));
        matchTask = VLaunch.instance?.StartRoutine(task);
    }

    static void Step(string? text = null)
    {
        lastMatchTime = Time.Now;
        if (text is not null) MatchWidget.ShowMsg(text);
    }

    static QelRequest AskForMatch(string type, int retry) =>
        activityWidget == 1 ? VServer.current!.manager.Invok("StartPvpGame", activityTicket, retry) : VServer.current!.manager.Invok("Matching", type, retry);

    static void EnterRoom(Hashtable? room, string type, Action close) =>
        StartInFight(room.GetVal("room_id", 0), room.GetVal("host", ""), room.GetVal("port", 0), type, close, room, NewFight);

    static IEnumerator MatchTask(string type, Hashtable? room, int retry)
    {
        if (!directTypes.Contains(type))
        {
            var server = VServer.current!.manager;
            Step("准备匹配");
            var search = AskForMatch(type, retry);
            yield return search;
            if (Failed(search, "")) yield break;
            MatchWidget.SetYJTime(search.data is Hashtable answer ? answer.GetVal("need_time", 39) : 31);
            Step("开始匹配");
            while (true)
            {
                var poll = server.Invok("CheckMatching");
                yield return poll;
                if (Failed(poll, "OpenDialogTask 1 ")) yield break;
                room = poll.data as Hashtable;
                if (room is { Count: > 0 }) break;
                yield return new WaitSeconds(1);
                Step(room is null ? "匹配中" : null);
            }
        }
        yield return null;
        EnterRoom(room, type, Search!.Close);

        bool Failed(QelRequest request, string prefix)
        {
            if (request.code != 0) StopMatch(type, Search?.Close, prefix + request.data);
            return request.code != 0;
        }
    }

    static IEnumerator CheckMatchTask(string type)
    {
        yield return new WaitSeconds(MatchLimit);
        StopMatch(type, null, "匹配时间超时!");
        EndCampSearch();
        ZUITool.instance?.SkipWidget(SystemType.主界面);
    }
}
