/*
 * Takes the player into a fight server room: the InFight routine connects, logs in, asks for the
 * room, reads the answer into a setup and hands it to StartFight. Requests report success with
 * code 0, and the first failure leaves the room and ends the search. Loss handlers are registered
 * between connecting and logging in; after a lost connection they log in again, re-enter the room
 * by Player.roomId and let CatchUp even out the events both sides missed. The routine and the
 * handlers share Player's isWatch and isQuickly flags and the event list in
 * NFFightQuickly.saveDatas.
 */
using System.Collections;

namespace Keepfall.Game;

/// <summary>Entering a room of the fight server, and getting back in after a lost connection.</summary>
public static partial class LoadingConfig
{
    /// <summary>Values of <c>conType</c>.</summary>
    public const int NewFight = 0, Rejoining = 1, Watching = 2;

    /// <summary>Seconds that the opponent gets to enter.</summary>
    const float OpponentLimit = 40;

    /// <summary>The fight server has answered a reconnect, and doesn't know the player or his fight: it was restarted.</summary>
    static bool isForgotten;

    /// <summary>Enters a room, replacing any running search.</summary>
    /// <param name="host">Empty for the game server's.</param>
    /// <param name="close">Called when it fails.</param>
    public static void StartInFight(int roomId, string host, int port, string type, Action close, Hashtable? fight, int conType) =>
        Begin(new(type, close, fight ?? new() { ["room_id"] = roomId }, 0), InFight(roomId, host, port, type, close, conType));

    static IEnumerator InFight(int roomId, string host, int port, string type, Action close, int conType)
    {
        var hub = VServer.current!;
        var server = hub.fightServer;
        Player.matchType = type;
        ForgetEarlierFight(roomId);
        Step("进入战斗区域");
        ZUITool.instance?.ClearOldSkipWidget();
        MarqueeDialog.Stop();

        var connect = server.Connect2(string.IsNullOrEmpty(host) ? hub.host : host, port, -1);
        yield return connect;
        if (Failed(connect, "OpenDialogTask 2 ")) yield break;
        HandleReConnects(server);
        Step("验证英雄身份");
        var login = server.Invok("MLoginBattle", hub.RoomLogin);
        yield return login;
        if (Failed(login, "OpenDialogTask 3 ")) yield break;

        // Subscribed before InRoom is sent, so that a confirmation arriving ahead of the room's
        // answer still counts. Code 0 means both players are in, -1 that one is not.
        var confirmed = new QelRequest("WaitInRoom");
        if (conType == NewFight) VNETProtocol.OnConfirmBatConn += both => confirmed.Complate(both ? 0 : -1, "");
        Step(conType == NewFight ? "进入战场" : null);
        NFFightSave.watchEnd = false;
        var entry = conType == NewFight ? server.Invok("InRoom", roomId, GamePara.activityTicket)
            : server.Invok(conType == Watching ? "WatchFight" : "ReInRoom", roomId);
        FightDataStruct? data = null;
        // In the callback, not when this routine resumes: batches pushed right after the answer must find the catch-up started.
        entry.OnComplate += (code, answer) => data = code == 0 ? ReadRoom((Hashtable)answer!, type, conType) : null;
        yield return entry;
        // ReadRoom never returns null, so null together with code 0 means that the callback didn't
        // get through the answer; the general text is shown then, otherwise the server's own.
        if (data is null)
        {
            Fail(entry.code == 0 ? CantStartText : (conType == Watching ? "" : "OpenDialogTask 4 ") + entry.data);
            yield break;
        }

        if (conType == NewFight)
        {
            NewGuideResetHT?.Invoke(data);
            Step("等待其他英雄进入战场");
            // Adds up frame times, so the wait ends in the first frame after the sum passes 40
            // seconds, or as soon as a confirmation of either kind arrives.
            for (var waited = 0f; !confirmed.complate && waited <= OpponentLimit; waited += Time.Delta) yield return null;
            // A timeout and a refusal end alike. The room is left without Fail, so close isn't
            // passed on here.
            if (confirmed is not { complate: true, code: 0 })
            {
                ZUITool.instance?.ShowMessage("对手没有进入战斗");
                LeaveRoom();
                StopMatch();
                // The match screen, if it is open, takes this for a stalled search and starts a new one.
                lastMatchTime = float.NegativeInfinity;
                yield break;
            }
        }
        Step("准备战斗");
        StopMatch();
        if (GamePara.activityWidget == 1) MainUIManager.openWidget = MatchDialog.OpenActivities;
        // StartFight picks the mode's completion by the setup's type, so this has to be set before
        // the call.
        if (type == GamePara.FIGHT_TYPE_THREE) data.type = type;
        // A false result comes after StartFight has already told the player why, hence no message
        // for Fail.
        if (StartFight(data)) GamePara.EndCampSearch();
        else Fail(null);

        // Only reports the failure; a local function can't end the routine, so each caller has to
        // break off itself.
        bool Failed(QelRequest request, string prefix)
        {
            if (request.code != 0) Fail(prefix + request.data);
            return request.code != 0;
        }

        void Fail(string? message)
        {
            LeaveRoom();
            StopMatch(type, close, message);
        }

        // ReadRoom may have set isWatch before a later step failed, so the flags are cleared along
        // with leaving.
        void LeaveRoom()
        {
            server.Leave();
            Player.isQuickly = false;
            Player.isWatch = false;
        }
    }

    static FightDataStruct ReadRoom(Hashtable answer, string type, int conType)
    {
        // A new fight's answer is the setup itself, while rejoining and watching get it nested
        // under "fight_data"; if that is missing, an empty table is read.
        var data = FightDataStruct.FromHt(conType == NewFight ? answer : answer.GetVal<Hashtable>("fight_data", []));
        NFFightQuickly.SetSaveDatas(answer["es"] as IEnumerable);
        if (conType == Rejoining && answer["leitai"] is Hashtable arena) data.otherData["leitai_info"] = arena;
        if (conType == NewFight && Search?.Room?["otherData"] is Hashtable more) HashtableTool.Merge(data.otherData, more);
        if (conType != Watching) return data;
        // CatchUp resumes this recording after a lost connection while watching, so it must exist
        // before isWatch is relied on.
        NFFightSave.current = NFFightSave.Create(data, type, Player.watchUserId, Player.JbsParameter, Player.CurrentJBSBattleType);
        Player.isWatch = true;
        return data;
    }

    static void HandleReConnects(QelNetManager server)
    {
        server.LoginCalls = ["MLoginBattle", "ReInRoom", "WatchFight", "ES"];
        server.HandleLoss(begun: InReConnect_Handle, login: ReConnectComplate_Handle, over: OutReConnect_Handle, givenUp: BadNet_Handle);
    }

    static void InReConnect_Handle(QelNetManager net)
    {
        Log.Info("战斗连接进入断线重连状态");
        // Cleared at each loss, so that an answer from an earlier reconnect doesn't shape the
        // message in BadNet_Handle.
        isForgotten = false;
        NFFightSync.current?.isRejoining = true;
        ZUITool.instance?.ShowMessage("网络不稳定");
    }

    static void OutReConnect_Handle(QelNetManager net)
    {
        Log.Info("战斗连接脱离断线重连状态");
        if (NFFightSync.current is not { isRejoining: true }) ZUITool.instance?.ShowMessage("网络恢复");
        ZUITool.instance?.CloseWaitingMask();
    }

    /// <summary>
    /// The returned request is still open: it completes with 0 after CatchUp, with the server's
    /// code if a call is refused, or with -1 if catching up throws.
    /// </summary>
    static QelRequest ReConnectComplate_Handle()
    {
        Log.Info("战斗连接断线重连成功");
        var request = new QelRequest("FightReConnect");
        var hub = VServer.current!;
        Call("MLoginBattle", _ => Enter(), hub.RoomLogin);
        return request;

        void Enter()
        {
            // A player also sends the last event seen, or 0 without a fight; a watcher sends just
            // the room.
            if (Player.isWatch) Call("WatchFight", answer => CatchUp(answer, request), Player.roomId);
            else Call("ReInRoom", answer => CatchUp(answer, request), Player.roomId, NFFightSync.current?.LastSeen ?? 0);
        }

        void Call(string method, Action<object?> then, params object?[] arguments) => hub.fightServer.Call(method, (code, data) =>
        {
            // Each answer overwrites the flag, so the last one counts: a login with 0 followed by
            // a ReInRoom with 5 leaves it true, while a negative code leaves it false.
            isForgotten = code > 0;
            if (code == 0) then(data);
            else request.Complate(code, data);
        }, arguments);
    }

    /// <summary>Sends what the server has missed, and applies what this client has.</summary>
    static void CatchUp(object? answer, QelRequest request)
    {
        try
        {
            NFFightQuickly.SetSaveDatas((IEnumerable)((Hashtable)answer!)["es"]!);
            // Without a fight yet, it catches up when it starts.
            if (NFFightSync.current is { } watched && Player.isWatch)
            {
                watched.isRejoining = false;
                Player.isQuickly = false;
                NFFightSave.current!.Resume(NFFightQuickly.saveDatas.Where(ht => !watched.HasReceived(ht)));
            }
            else if (NFFightSync.current is { } relay)
            {
                Log.Info($"追帧开始============ standaloneFrameCount:{NFFightQuickly.saveDatas.Count}");
                // Needs the server's full list to tell what is missing there, so it runs before
                // the received events are removed. If the server lists A, B and C and this client
                // has A and B, only C is left to replay.
                Log.Info($"发送漏帧============= 数量:{relay.Resend(NFFightQuickly.saveDatas)}");
                NFFightQuickly.saveDatas.RemoveAll(relay.HasReceived);
                // This client's units have gone on acting, and what they answer to the missed events must be sent.
                Player.isQuickly = false;
                NFFightQuickly.Quickly(relay.frameCount);
                Log.Info($"追帧完成============= standaloneFrameCount:{relay.frameCount}");
            }
            request.Complate(0, null);
        }
        catch (Exception e)
        {
            // Completed before rethrowing, since otherwise whoever waits for the reconnect would
            // never get a result.
            request.Complate(-1, "战斗服断线重连报错:" + e.Message);
            throw;
        }
    }

    static void BadNet_Handle(QelNetManager net)
    {
        Log.Error("战斗连接网络崩坏");
        if (!net.IsLive()) return;
        // The login offers to return to a duel that still runs.
        var reason = isForgotten && !Player.isWatch ? "\n服务器重启了，这场战斗不算数" : "";
        // Can't be cancelled, so logging in again is the only way on from here.
        ZUITool.instance?.DialogOpen("战斗掉线" + reason, static () => ZUserData.instance?.LogInAgain(), canCancel: false);
    }
}
