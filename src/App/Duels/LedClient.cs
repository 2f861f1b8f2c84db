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
    /// <summary>In seconds. Two frames.</summary>
    public const double Tick = 1 / 15.0;

    // Orders that take the computer player's level.
    public const string Search = "search", SearchBall = "ball", SearchRaid = "raid", Rejoin = "rejoin";

    /// <summary>The order that takes the user id of the player to watch.</summary>
    public const string Watch = "watch";

    public const string Reconnect = "reconnect", Replay = "replay", Tamper = "tamper";

    /// <summary>Seconds by which a message may be late before the host slows down for the connection.</summary>
    public const double LongestLag = 3;

    const double LongestReplay = 900;

    static readonly string[] lostConnection = ["连接断开", "建立连接失败", "判定掉线", "网络崩坏"];
    static readonly Target GoOn = Target.Parse("ZGameDialog/\"继续\""), ToLogin = Target.Parse("ZGameDialog/\"确认\"");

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
        var order = Console.ReadLine();
        await (order == Rejoin ? game.EnterUntil(GoOn) : game.EnterHome());
        VServer.current!.fightServer.InReConnect += _ => reconnects++;
        game.IsLed = true;
        Console.WriteLine(VServer.current.userId);
        while ((order = Console.ReadLine()) is not null)
        {
            if (order.Length > 0) await Obey(order.Split(' '));
            // On a bad line the server may not know yet that the duel has started, or can't be reached.
            else if (watching is (var player, { complate: true }) && MainWidget.instance is not null) await Obey([Watch, $"{player}"]);
            else if (HasLostFight) await ComeBack();
            await game.Wait(Tick);
            Console.WriteLine(JsonSerializer.Serialize(await Answer()));
        }
    }

    async Task Obey(string[] order)
    {
        var number = order is [_, var word] ? int.Parse(word, CultureInfo.InvariantCulture) : 0;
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
                if (!NFFightSave.Replay((string)NFFightSave.GetListFromFile()![^1]["path"]!)) throw new StepFailedException("the replay can't be played");
                await game.Until(() => NFFight.current is { fightEnd: true } fight && fight != reported, "the replay's end", LongestReplay);
                break;
            case Tamper:
                tampers = true;
                break;
        }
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
        var (state, corrections) = (FightState.Of(fight), NFFightSync.current?.Corrections ?? 0);
        var beast = fight.fightType == GamePara.FIGHT_TYPE_DoubleCooperation_PVE ? (float)NFActionMount_00048Control.GetData(fight)["k_hp"]! : 0;
        reported = fight;
        playsByItself = false;
        // When the time has run out the result is up already; closed later, it would lead home from the next fight.
        GameWidget.instance?.fightResult.Live()?.Object.DestroyNow();
        fight.Quit();
        // A raid leads back to its own screen.
        await game.Until(static () => NFFight.current is null && ZWidgetBase.current is MainWidget or DBWidget && LoadingWidget.instance is null, "the home screen");
        var report = new ClientReport(state, corrections, reconnects, errors, beast);
        reconnects = errors = 0;
        return report;
    }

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
