using UserType = Keepfall.Game.ArenaMatchWidget.UserType;

namespace Keepfall.Game;

/// <summary>The bar at the lower edge of an arena, with the way out.</summary>
public sealed class ArenaCurrentArenaPanel : ArenaObjElement_CheckUpdate
{
    const int HelpText = 10, CapReachedText = 749;

    public Button exitButton = null!, helpButton = null!;
    public UiRect downPanelRect = null!;

    /// <summary>What is left of the reward after the day's limit.</summary>
    public static int LimitGetCoinCount(int otherReward)
    {
        var left = GamePara.gameConfig.GetVal("leitai_coin_max", 0) - ZUserData.instance!.userInfo.GetVal("leitai_day_coin_num", 0);
        return Math.Min(otherReward, left);
    }

    protected override void OnWake()
    {
        base.OnWake();
        helpButton.AddTextPopWindowClick(HelpText);
        exitButton.Clicked += () =>
        {
            var role = arenaMatchWidget.GetUserType();
            // The day's coins may have grown by bets and red packets.
            if (role.HasFlag(UserType.擂主)) ZUserData.WhenDone(ZUserData.Masked(ZUserData.instance!.FlushUserInfo()), _ => AskMaster());
            else if (role.HasFlag(UserType.攻擂者)) Ask(Language.Get(LanguageValueType.攻擂者离开擂台提示), "退出", Leave);
            else Leave();
        };
    }

    protected override bool ActiveDynamicEffect(bool active, UserType userType, UserType lastType) => StandStill(downPanelRect, active, userType, lastType);

    static void Ask(string message, string yes, Action then) => ZUITool.instance?.DialogOpen(message, then, cancelBtn: true, affirmText: yes);

    void AskMaster()
    {
        if (!Destroyed && Arena is { } arena) OnMasterExit(arena);
    }

    /// <summary>Tells the master what he takes along. The server pays it by letter.</summary>
    void OnMasterExit(ArenaData arena)
    {
        var reward = ArenaReward.Of(arena.otherReward, arena.keepStartTime);
        var hasChallenger = arena.challengerData is not null;
        if (reward < 1 && !hasChallenger)
        {
            Leave();
            return;
        }
        var message = Language.Get(LanguageValueType.擂主离开擂台提示_存在攻擂者);
        if (reward > 0)
        {
            var zone = GamePara.leitai_conf.GetValueOrDefault(arena.arenaZoneID);
            var needed = zone.GetVal("win_count", 0);
            var isReduced = arena.winsCount < needed;
            if (isReduced) reward = (int)Math.Ceiling(zone.GetVal("deduct_rate", 0f) * reward);
            // His share of a red packet that he hasn't handed out.
            if (arena.redpacket > 0) reward += ArenaReward.LargestShare;
            reward = LimitGetCoinCount(reward);
            message = reward < 1 ? Language.Get(CapReachedText)
                : isReduced ? Language.Get(LanguageValueType.守擂场次不足时的显示).QelFormat(needed, reward)
                : Language.Get(LanguageValueType.擂主离开擂台提示_不存在攻擂者).QelFormat(reward);
        }
        Ask(message, hasChallenger ? "退出" : "下擂", () =>
        {
            if (reward > 0) ZUITool.instance?.ShowMessage("奖励已发放至邮件，请注意查收");
            Leave();
        });
    }

    /// <summary>Leaves the arena's room, and shows the arenas of its zone.</summary>
    void Leave()
    {
        if (Arena is not { arenaZoneID: var zoneId, arenaID: var arenaId }) return;
        arenaMatchWidget.LeaveArena(zoneId, arenaId, _ =>
        {
            ArenaMatchWidget.LoadZone(zoneId, static zone =>
            {
                if (zone is not null) ArenaMatchWidget.instance?.Open(zone);
            });
            ZUserData.instance?.FlushUserInfo();
        });
    }
}
