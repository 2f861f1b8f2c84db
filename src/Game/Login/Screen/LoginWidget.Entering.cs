/*
 * Carries an accepted tap through connection, login and a check for unfinished business. EnterGame
 * locks the background button and opens a mask, Connect reaches the game server and asks for the
 * login, and LoginLogicCallBack takes the answer. A failure in these steps goes through
 * StopEntering, which makes the screen ready for another tap. After a success CheckFight runs as a
 * coroutine and leads to the tutorial, the rejoined fight, the arena or the home scene.
 */
using System.Collections;

namespace Keepfall.Game;

/// <summary>Enters the game: logs in at the game server, then continues the tutorial, an unfinished fight or an arena, or opens the home screen.</summary>
public sealed partial class LoginWidget
{
    const string EnterMask = "LoginWidget.EnterGame";
    const int TicketExpired = -401, NeedsRealName = 4, Notice = 5, MustQuit = 99;
    const int Rejoin = 1;

    /// <summary>
    /// Filled by UnActiveProgress, whose ??= keeps a later call from starting a second preload.
    /// </summary>
    Routine? preload;

    /// <summary>When the last tap was accepted, in the engine's unscaled seconds.</summary>
    double waitTime = double.NegativeInfinity;

    /// <summary>Raised with the answer to "MLogin": the code and the user record.</summary>
    public event Action<int, object?>? OnLogin;

    public void EnterGame()
    {
        // Dropped taps don't restart the second: of taps at 10.0, 10.6 and 11.1 the first and
        // third count. The initial negative infinity lets the very first tap through.
        if (Time.UnscaledNow - waitTime < 1) return;
        waitTime = Time.UnscaledNow;
        // A pending tapInstead wins even when an account is logged in. Without a login the whole
        // LoadTask starts again.
        if (tapInstead is not null) tapInstead();
        else if (!IsLoggedIn) StartRoutine(LoadTask());
        else if (!isOnclickAgree.On) ZUITool.instance?.ShowMessage("请同意用户协议跟隐私协议后才能进入游戏");
        else
        {
            StoreAgreement(true);
            bgBtn.Interactable = false;
            ZUITool.instance?.OpenWaitingMask(name: EnterMask);
            Connect(isRetry: false);
        }
    }

    public void LoginLogicCallBack(int code, object? data)
    {
        OnLogin?.Invoke(code, data);
        if (code != 0)
        {
            StopEntering();
            ZUITool.instance?.ShowMessage(data as string ?? "登录失败，请稍后重试");
            return;
        }
        ZUITool.instance?.CloseWaitingMask(EnterMask);
        ZUserData.instance?.isShowNetDelay = true;
        StartRoutine(CheckFight());
    }

    /// <summary>
    /// An expired ticket is retried once: the first -401 calls Connect again with isRetry set, and
    /// a second one falls to the last branch, where the dialog gets WXSDKTool.Exit as its action.
    /// Other failures on the first attempt show the dialog without an action, so the player can tap
    /// again.
    /// </summary>
    void Connect(bool isRetry) => VServer.current!.ConnectLogic((code, data) =>
    {
        if (code == 0) VServer.current.LoginLogic(data is not "OK_LOGIN");
        else if (code == TicketExpired && !isRetry) Connect(isRetry: true);
        else
        {
            StopEntering();
            // VServer has already opened a dialog for these.
            if (code is not (NeedsRealName or Notice or MustQuit)) ZUITool.instance?.DialogOpen($"{data}", isRetry ? WXSDKTool.Exit : null, canCancel: false);
        }
    });

    void StopEntering()
    {
        ZUITool.instance?.CloseWaitingMask(EnterMask);
        ZUITool.instance?.HiddenStatusMask();
        instance?.bgBtn.Interactable = true;
        ShowMsg(Invitation);
    }

    static IEnumerator CheckFight()
    {
        var server = ZServer.instance!;
        if (Novice.JudgeNoviceIsNotRunning())
        {
            var guide = Novice.GetGuiderID(true);
            yield return guide;
            // An answer without an int counts as step -1, which starts no tutorial, so the check
            // goes on to the fight.
            if (TutorialTakesOver(guide.data as int? ?? -1)) yield break;
        }
        while (VLaunch.instance is { iscomplete: 0 }) yield return null;

        var battle = server.Invok("CheckBattle");
        yield return VServer.current!.manager.Hurry(battle);
        if (battle is { code: 0, data: Hashtable fight })
        {
            if (!fight.GetVal("is_npc_sync", false))
            {
                yield return PrepareFightAssets();
                var rejoined = OfferToRejoin(fight);
                yield return rejoined;
                // GoBackIn has already started the fight, and going on would open the arena or the
                // home scene as well. A refusal falls through to the refresh.
                if (rejoined.data is true) yield break;
            }
            // What the login has loaded is from before the fight was given up.
            if (ZUserData.instance is { } player)
            {
                yield return player.FlushUserInfo();
                yield return player.FlushAllTrophys();
            }
        }

        var arena = server.Invok("GetCurrenArena");
        yield return VServer.current!.manager.Hurry(arena);
        // A failed query is logged and then treated like having no arena, so the player still gets
        // home.
        if (arena.code != 0) Log.Error($"GetCurrenArena:{arena.code},{HashtableTool.ToJson(arena.data, 0)}");
        if (arena is { code: 0, data: Hashtable room } && room.ContainsKey("is_leizhu"))
            ArenaMatchWidget.OpenWidget(room.GetVal("host", ""), room.GetVal("port", 0), room.GetVal("room_type", 0), room.GetVal("room_id", 0));
        else GoHome();
    }

    /// <summary>For the first two steps, starts the tutorial and returns true. Three later steps continue in the stages, after the home screen.</summary>
    static bool TutorialTakesOver(int step)
    {
        // These steps only leave a callback with MainUIManager and then return false below, so
        // CheckFight goes on. Steps 0 and 1 return true and end it.
        if (step is 8 or 12 or 24)
        {
            MainUIManager.openWidget = () =>
            {
                Novice.StartNovice(step);
                ZUITool.instance?.SkipWidget(SystemType.关卡);
            };
        }
        if (step is not (0 or 1)) return false;
        ZUITool.instance?.HiddenStatusMask();
        Novice.StartNovice(step);
        return true;
    }

    static IEnumerator PrepareFightAssets()
    {
        ZUITool.instance?.ShowStatusMask("检查战斗状态");
        var locations = ZAssetBundle.current?.CreateABUrls();
        while (locations is { isDone: false })
        {
            ZUITool.instance?.ShowStatusMask($"检查战斗状态({MathF.Round(locations.progress * 100)}%)");
            yield return null;
        }
        ZUITool.instance?.HiddenStatusMask();
    }

    /// <summary>The request's data is true if the player rejoins the fight, which a click beside the dialog also does.</summary>
    static QelRequest OfferToRejoin(Hashtable fight)
    {
        // Handed back unfinished; CheckFight waits on it until one of the two local functions
        // completes it.
        var decision = new QelRequest(nameof(OfferToRejoin));
        var (roomId, type) = (fight.GetVal("room_id", 0), fight.GetVal("room_type", ""));
        var offer = ZUITool.instance?.DialogOpen("您有一场战斗还在进行,是否继续", GoBackIn, GiveUp, canCancel: false, cancelBtn: true, "继续", "不了");
        offer?.maskBtn.Clicked += offer.OnClickAffirmBtn;
        return decision;

        void GiveUp() => ZServer.instance!.Call("GiveUp", (code, data) =>
        {
            // An error answer is only logged: the decision still completes with false, so the
            // player isn't held at the login.
            if (code != 0) Log.Error("GiveUp Error:" + HashtableTool.ToJson(data, 0));
            decision.Complate(0, false);
        }, roomId);

        void GoBackIn()
        {
            LoadingConfig.StartInFight(roomId, fight.GetVal("host", ""), fight.GetVal("port", 0), type, GoHome, null, Rejoin);
            decision.Complate(0, true);
        }
    }

    static void GoHome() => VLaunch.LoadLevel(LoadingWidget.HomeScene);
}
