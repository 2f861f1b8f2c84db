using System.Collections;
using static Keepfall.Game.GamePara;

namespace Keepfall.Game;

/// <summary>Accepts the end of the fight, reports it where the client has to, and hands the result out.</summary>
public sealed partial class NFFight
{
    /// <summary>The key of the room id in an end table.</summary>
    public const byte RoomIdKey = 254;

    /// <summary>Seconds between the last blow of a fight against monsters and its result.</summary>
    const float ResultDelay = 1;

    /// <summary>The last end table that carried a prize.</summary>
    public static Hashtable? fightEndHs;

    /// <summary>The fight's length in seconds, as the relay counted it.</summary>
    float _startCountdown;

    /// <summary>Ends the fight. Only the first table for this room counts.</summary>
    /// <param name="ht">The room id, "isWin" (1 for a win) and maybe a "prize".</param>
    /// <param name="waitTime">Seconds until the result is handed out, on top of the death show.</param>
    public void MyStop(Hashtable ht, float waitTime = 0)
    {
        var room = ht.GetVal(RoomIdKey, 0);
        if (room != roomId)
        {
            Log.Info($"roomId不相等:{room}, this.roomId:{roomId}");
            return;
        }
        if (fightEnd) return;
        fightEnd = true;
        Result = ht;
        _startCountdown = NFFightSync.current?.startCountdown ?? 0;
        VServer.current?.fightServer.Close();
        if (fightDataStruct is null) return;

        var isWin = ht.GetVal("isWin", 0);
        Setup.otherData["isWin"] = isWin;
        if (ht["prize"] is Hashtable) fightEndHs = ht;
        if (IsBigMap)
        {
            ReportBigMap(ht, isWin);
            return;
        }
        if (fightType == FIGHT_TYPE_UnionWar)
        {
            ReportUnionWar(isWin);
            waitTime += 1.5f;
        }
        if (fightType == FIGHT_TYPE_DoubleCooperation_PVE && !hasQuit && ZUserData.instance is { isWatch: false }) ReportBoss(ht);
        else StartRoutine(MyStop2(ht, _waitDieTime + waitTime));
    }

    /// <summary>Ends a fight that has no fight server.</summary>
    /// <param name="win">1 when the player's side has won.</param>
    public void StandaloneEnd(int win, float waitTime = 0) => MyStop(GetSingleStopHashtable(win), waitTime);

    /// <summary>
    /// Ends a fight against monsters. Its result shows after the death show, once its report is answered; if that fails, the player goes home.
    /// </summary>
    internal void EndWithResult(bool won, QelRequest? report, Action show, float delay = ResultDelay)
    {
        var shown = false;
        OnFightEnd += _ => shown = true;
        StandaloneEnd(won ? 1 : 0, delay);
        StartRoutine(Await());

        IEnumerator Await()
        {
            yield return report;
            while (!shown) yield return null;
            if (report is null or { code: 0 }) show();
            else GoHome();
        }
    }

    public Hashtable GetSingleStopHashtable(int win) => new()
    {
        ["isWin"] = win,
        [RoomIdKey] = roomId,
        ["prize"] = null,
        ["boxscore"] = new Hashtable(allRoles.ToDictionary(static role => role.id, role => new Hashtable
        {
            ["userid"] = role.id,
            ["name"] = role.userName,
            ["team"] = role.team == teamL ? 0 : 1,
            ["roleId"] = role.templateId,
            ["roleLv"] = role.lv,
            ["skills"] = role.formation.skills,
            ["kill"] = 0,
            ["death"] = 0,
            ["damage"] = 0,
            ["mvp"] = 0,
            ["KDA"] = 0,
        })),
    };

    /// <summary>Sends what is left of the defender, which the next attacker meets.</summary>
    void ReportUnionWar(int isWin)
    {
        var (castle, health, stars) = isWin == 1 ? ("[]", 0f, 0)
            : currentTeam?.other?.roles.First?.Value is NFRole defender
                ? (map!.loadR.GetCurrentCastleJson(), defender.hp / defender.maxHp, NFRole.Stars - defender.hpStar)
                : (Setup.castleR.test_com, 1f, NFRole.Stars);
        var report = new Hashtable { ["isWin"] = isWin, ["lastcastle"] = castle, ["lasthp"] = health, ["laststar"] = stars };
        ZServer.instance?.Call("EndFight", (code, prize) =>
        {
            if (code != 0) return;
            ClanWarWidget.fightHs = report;
            ClanWarWidget.prizeHs = prize as Hashtable;
        }, report);
    }

    void ReportBigMap(Hashtable ht, int isWin)
    {
        BigMapWidget.FIGHT_RESULT?["result"] = isWin;
        ZServer.instance?.Call(fightType == FIGHT_TYPE_BIGMAP_CASTLE ? "ClientNpcCastleFight" : "ClientNpcMonsterFight", (code, prize) =>
        {
            if (code == 0 && isWin == 1 && prize is Hashtable) BigMapWidget.FIGHT_RESULT?["prize"] = prize;
            this.Live()?.StartRoutine(MyStop2(ht, 0));
        }, Setup.baseData.GetVal("bigMap_id", 0), isWin, _startCountdown);
    }

    void ReportBoss(Hashtable ht)
    {
        GameWidget.instance?.StopAsking();
        var raid = NFActionMount_00048Control.GetData(this);
        ZServer.instance?.Call("BossFightEnd", (_, data) =>
        {
            if (data is Hashtable result && ZUITool.instance?.Open<DBResultPanel>() is { } panel)
            {
                panel.Load(result, (int)raid["id"]!);
                panel.OnClose += Leave;
            }
            else Leave();
        }, raid["id"], raid["die"], raid["k_hp"], raid["harms"], raid["master"]);

        void Leave() => this.Live()?.StartRoutine(MyStop2(ht, 0));
    }

    /// <summary>The end sequence: hands out the result, waits for the result screen, refreshes the player and leaves.</summary>
    IEnumerator MyStop2(Hashtable ht, float waitTime)
    {
        NFFightSync.current?.MyStop();
        yield return new WaitSeconds(waitTime);
        if (OnFightEnd is not null) ht = HashtableTool.Merge(Setup.ToHt(), ht);
        foreach (var listener in Delegate.EnumerateInvocationList(OnFightEnd))
        {
            try
            {
                listener(ht);
            }
            catch (Exception e)
            {
                Log.Error("NFFight.OnFightEnd Error:\r\n" + e);
            }
        }
        var player = ZUserData.instance!;
        if (fightType is FIGHT_TYPE_1V1 or FIGHT_TYPE_NOVICE_FIRST && ht.GetVal("isWin", 0) == 1 && ZUITool.instance is { } ui)
        {
            ui.oldWeiWang = player.userInfo.GetVal("weiwang", 0);
            ui.oldMaxWeiWang = player.userInfo.GetVal("maxweiwang", 0);
        }
        while (GameWidget.instance?.fightResult.Live() is not null) yield return null;
        NoviceES.Dispatch(NoviceES.E_Fight_End);
        yield return null;
        yield return player.FlushUserInfo();
        LeaveFight(ht);
    }
}
