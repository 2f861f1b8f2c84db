using System.Globalization;
using System.Text.Json;
using Keepfall.Driving;
using Keepfall.Engine;
using Keepfall.Game;

namespace Keepfall.Duels;

/// <summary>
/// A client of online duels that runs only when the host tells it to, so that it keeps step with the others however busy the machine is. It logs in
/// and prints its user id. Then each line of its input is one tick, maybe with an order, and it answers each with a line of JSON.
/// </summary>
sealed class LedClient(GameHost game)
{
    /// <summary>In seconds. A whole number of frames.</summary>
    public const double Tick = .1;

    // Orders that take the computer player's level, and those that also take the opponent's user id.
    public const string Search = "search", SearchBall = "ball", SearchRaid = "raid", SearchTournament = "tournament", Rejoin = "rejoin",
        HoldArena = "hold", Challenge = "challenge", Invite = "invite", Accept = "accept";

    /// <summary>The order that takes the user id of the player to watch.</summary>
    public const string Watch = "watch";

    /// <summary>The order that takes a file.</summary>
    public const string Replay = "replay";

    /// <summary>The order that takes frames a tick. It also reads the player's data again.</summary>
    public const string Settle = "settle";

    public const string Reconnect = "reconnect", Tamper = "tamper";

    /// <summary>Seconds by which a message may be late before the host slows down for the connection.</summary>
    public const double LongestLag = 3;

    const double LongestReplay = 900;

    static readonly string[] lostConnection = ["连接断开", "建立连接失败", "判定掉线", "网络崩坏"];
    static readonly Target GoOn = Target.Parse("ZGameDialog/\"继续\""), ToLogin = Target.Parse("ZGameDialog/\"确认\"");

    readonly UnitTimes units = new();
    NFFight? reported;
    (int Player, QelRequest Refusal)? watching;
    int level, errors, reconnects;
    double awaited;
    bool playsByItself, tampers;

    static bool HasLostFight => NFFight.current is { isStarted: true, fightEnd: false } && VServer.current!.fightServer.closed
        && ZUserData.instance is { isWatch: false, isReplay: false };

    public async Task Run()
    {
        Log.Written += Count;
        QelFixedUpdateManager.OnMyLaterUpdate += units.Note;
        var order = Console.ReadLine();
        await (order == Rejoin ? game.EnterUntil(GoOn) : game.EnterHome());
        VServer.current!.fightServer.InReConnect += _ => reconnects++;
        game.IsLed = true;
        Console.WriteLine(VServer.current.userId);
        while ((order = Console.ReadLine()) is not null)
        {
            if (order.Length > 0) await Obey(order.Split(' ', order.StartsWith(Replay, StringComparison.Ordinal) ? 2 : int.MaxValue));
            // On a bad line the server may not know yet that the duel has started, or can't be reached.
            else if (watching is (var player, { complate: true }) && MainWidget.instance is not null) await Obey([Watch, $"{player}"]);
            else if (HasLostFight) await ComeBack();
            await game.Wait(Tick);
            Console.WriteLine(JsonSerializer.Serialize(await Answer()));
        }
    }

    async Task Obey(string[] order)
    {
        var (number, other) = (Number(1), Number(2));
        switch (order[0])
        {
            case Search:
                level = number;
                ZUserData.instance!.matchType = GamePara.FIGHT_TYPE_1V1;
                ZUITool.instance!.SkipWidget(SystemType.匹配);
                break;
            case SearchBall:
                level = number;
                new DeadballLogic().StartFight();
                break;
            case SearchRaid:
                level = number;
                ZServer.instance!.Call("Matching", null, GamePara.FIGHT_TYPE_DoubleCooperation_PVE);
                break;
            case SearchTournament:
                level = number;
                LoadingConfig.StartMatchTask_DontShow(GamePara.FIGHT_TYPE_TROPHY, null, null, 0, inFight: true);
                break;
            case Invite:
                level = number;
                ZUserData.InviteSomeBodyToFight(null, other, 0);
                break;
            case Accept:
                level = number;
                ZServer.instance!.Call("AcceptFriendToFight", null, other, 0);
                break;
            case HoldArena or Challenge:
                level = number;
                await EnterArena(order[0] == HoldArena ? ArenaMatchWidget.BecomeMaster : ArenaMatchWidget.ChallengeMaster, other);
                break;
            case Settle:
                game.FrameRate = number / Tick;
                ZUserData.instance!.FlushUserInfo();
                break;
            case Rejoin:
                level = number;
                await GoOnFighting();
                break;
            case Watch:
                watching = (number, ZUITool.instance!.WatchFight(number));
                break;
            case Reconnect:
                if (NFFight.current is { fightEnd: false }) VServer.current!.fightServer.ReConnect();
                break;
            case Replay:
                if (!NFFightSave.Replay(order[1])) throw new StepFailedException("the replay can't be played");
                await game.Until(() => NFFight.current is { fightEnd: true } fight && fight != reported, "the replay's end", LongestReplay);
                break;
            case Tamper:
                tampers = true;
                break;
        }

        int Number(int place) => int.TryParse(order.ElementAtOrDefault(place), CultureInfo.InvariantCulture, out var found) ? found : 0;
    }

    /// <summary>Takes an empty throne of the player's zone, or challenges the opponent on his.</summary>
    async Task EnterArena(int part, int opponent)
    {
        // The zone follows from points that the host has just changed.
        var isCurrent = false;
        ZUserData.instance!.FlushUserInfo(() => isCurrent = true);
        await game.Until(() => isCurrent, "the player's points");
        ArenaZoneData? zone = null;
        ArenaMatchWidget.LoadZone(ArenaMatchWidget.OwnZone, found => zone = found);
        await game.Until(() => zone is not null, "the arenas");
        var master = part == ArenaMatchWidget.BecomeMaster ? null : (int?)opponent;
        var chosen = zone!.arenaBrieflyDatas.OfType<ArenaZoneData.ArenaBrieflyData>().First(arena => arena.masterData?.userId == master);
        ArenaMatchWidget.OpenWidget(chosen.host, chosen.port, zone.arenaZoneID, chosen.arenaID);
        await game.Until(() => ArenaMatchWidget.instance?.arenaData?.arenaID == chosen.arenaID, "the arena");
        bool? hasJoined = null;
        ArenaMatchWidget.SendArenaAction_JoinParticipation(zone.arenaZoneID, chosen.arenaID, part, joined => hasJoined = joined);
        // Before that, residents may come and take the place.
        await game.Until(() => hasJoined is not null, "the place in the arena");
        if (hasJoined == false) throw new StepFailedException("the arena is taken");
    }

    async Task GoOnFighting()
    {
        await game.Until(static () => GoOn.Reach(new Sight()) is not null, "the offer to go on");
        await game.Hand.Click(GoOn.Reach(new Sight())!.Value);
    }

    /// <summary>On a very busy machine the connection may be given up. Then the game asks its player to log in again, and offers the duel.</summary>
    async Task ComeBack()
    {
        await game.Until(static () => ToLogin.Reach(new Sight()) is not null, "the way to the login");
        await game.Hand.Click(ToLogin.Reach(new Sight())!.Value);
        await game.EnterUntil(GoOn);
        await GoOnFighting();
        playsByItself = false;
    }

    async Task<TickAnswer> Answer()
    {
        if (NFFight.current is { fightEnd: true } ended && ended != reported) return new(End: await Leave(ended));
        var server = VServer.current!.fightServer;
        awaited = server.AwaitsReply ? awaited + Tick : 0;
        var fights = NFFight.current is { isStarted: true, fightEnd: false } && ZUserData.instance is { isQuickly: false, isWatch: false };
        if (fights && !playsByItself && NFController.current?.role.Live() is { Active: true } hero) NFActionMount_DefaultRoleAI.TakeOver(hero, level);
        playsByItself |= fights;
        return new(fights, server.IsConnecting || awaited > LongestLag, NFFightSync.current?.LastSent ?? 0, NFFightSync.current?.LastSeen ?? 0);
    }

    async Task<ClientReport> Leave(NFFight fight)
    {
        if (ZUserData.instance!.isAllEnemyIsAI) throw new StepFailedException("the other client didn't come");
        if (tampers) BreakCastles(fight);
        var (state, corrections, times) = (FightState.Of(fight), NFFightSync.current?.Corrections ?? 0, units.Take());
        reported = fight;
        playsByItself = false;
        // When the time has run out the result is up already; closed later, it would lead home from the next fight.
        GameWidget.instance?.fightResult.Live()?.Object.DestroyNow();
        fight.Quit();
        // Raids and arenas lead back to their own screens.
        await Arrived(static screen => screen is MainWidget or DBWidget or ArenaMatchWidget);
        if (ZWidgetBase.current is ArenaMatchWidget arena)
        {
            // Who only goes home keeps his throne for some minutes, and can take no other.
            var hasLeft = TServer.instance is not { Connected: true };
            if (!hasLeft) arena.LeaveArena(ArenaMatchWidget.currentZoneID, ArenaMatchWidget.currentRoomID, _ => hasLeft = true);
            await game.Until(() => hasLeft, "the way out of the arena");
            VLaunch.LoadLevel(LoadingWidget.HomeScene);
            await Arrived(static screen => screen is MainWidget);
        }
        var isRecorded = NFFightSync.IsRecorded(fight.fightType) && ZUserData.instance is { isWatch: false, isReplay: false };
        var replay = isRecorded ? (string?)NFFightSave.GetListFromFile()?[^1]["path"] : null;
        var report = new ClientReport(state, corrections, reconnects, errors, replay, times);
        reconnects = errors = 0;
        return report;
    }

    Task Arrived(Predicate<ZWidgetBase?> isThere) =>
        game.Until(() => NFFight.current is null && LoadingWidget.instance is null && isThere(ZWidgetBase.current), "the screen after the fight");

    /// <summary>Only when the fight is over: what breaks earlier may be broken by then on the other client too.</summary>
    static void BreakCastles(NFFight fight)
    {
        foreach (var wall in FightState.StandingParts(fight.teamL).Concat(FightState.StandingParts(fight.teamR)).OfType<NFStage>().ToArray())
            wall.MyDestroy(NFDestroyEvent.OfItself(wall));
    }

    void Count(string text, string stack, LogKind kind)
    {
        if (kind == LogKind.Error && !lostConnection.Any(text.Contains)) Interlocked.Increment(ref errors);
    }
}
