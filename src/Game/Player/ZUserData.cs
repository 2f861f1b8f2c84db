using System.Collections;

namespace Keepfall.Game;

/// <summary>
/// The client's cache of the player's data on the game server, with one instance for the whole run. Each feature has a partial file with
/// its fields, readers (<c>GetX</c>), loaders (<c>FlushX</c>) and actions. A field that is null isn't loaded yet.
/// </summary>
public sealed partial class ZUserData : Component
{
    const int DefaultFrame = 4001;

    /// <summary>
    /// Until this guide <see cref="Nameless"/> is shown in place of the name that the server has given. A name that the player has chosen counts.
    /// </summary>
    const int NamingGuide = 2;
    const string Nameless = "眠";

    static ZUserData? _instance;

    /// <summary>The player's id on the game server.</summary>
    public int userId;

    /// <summary>The client is catching up with a running fight.</summary>
    public bool isQuickly
    {
        get;
        set
        {
            field = value;
            // Sleeping behaviour trees must react to the change.
            QelFixedUpdateManager.current?.WakeAll();
        }
    }

    /// <summary>All opponents are computer players, so fight pushes are ignored.</summary>
    public bool isAllEnemyIsAI;

    /// <summary>The network delay is shown, which begins with the login.</summary>
    public bool isShowNetDelay;

    /// <summary>The user record from the server. Null before the login.</summary>
    public Hashtable? userInfo { get; private set; }

    /// <summary>The hero that the player plays.</summary>
    public int CurrentFormationId;

    /// <summary>A recorded fight is being watched.</summary>
    public bool isReplay;

    /// <summary>The table rows of the title and head frame that the player wears. They are set after <see cref="check"/>.</summary>
    public Hashtable currentTitleData { get; private set; } = [];
    public Hashtable? currentFrameData { get; private set; }

    /// <summary>There is a new user record.</summary>
    public event Action? UserChanged;

    public static ZUserData? instance => _instance.Live();

    /// <summary>New accounts have separate ranking lists.</summary>
    public bool isNewUser => userInfo.GetVal<DateTime>("createtime") >= GamePara.newUserCreateTime;

    // These are -1 if they are unknown.
    public int castleLevel => GetCastleData(WidgetEntranceType.正常界面).GetVal("level", -1);
    public int total_recharge_times => userInfo.GetVal("total_recharge_times", -1);
    public float total_recharge_amount => userInfo.GetVal("total_recharge_amount", -1f);

    public Hashtable GetUser() => userInfo ?? throw new InvalidOperationException("未获取 user");

    public QelRequest FlushUserInfo(Action? callback = null) => Load("GetUserData", data => SetUser(Record(data)), callback);

    public void SetUser(Hashtable user)
    {
        userInfo = user;
        userId = user.GetVal("id", userId);
        CurrentFormationId = user.GetVal("nowformation", 0);
        JRedPointTools.userIdStr = userId.ToString();
        ReadSevenDayProgress(user.GetVal("seven_day_info", ""));
        Novice.ClearGuideIdList();
        if (!Novice.IsTaught(NamingGuide) && !user.ContainsKey("change_name_info")) user["name"] = Nameless;
        StartKeys();
        ReadTitleAndFrame();
        ZUITool.FlushAnyoneCoinAndGem();
        UserChanged?.Invoke();
        if (!check) return;

        SetAnalyticsProperties(user);
        _CheckUserDateRedPoint();
    }

    protected override void OnWake()
    {
        _instance = this;
        if (Object.Parent is null) Object.SurviveScenes();
        resetStatics ??= StaticFields.Snapshot(OfPlayerAttribute.Fields());
    }

    /// <param name="info">The round and the Unix time at which it began, such as 1,1700000000.</param>
    void ReadSevenDayProgress(string info)
    {
        if (ZMethodTool.Split(info, ',', 0L) is [var round, var start, ..])
        {
            SetSevenDayTaskDayProgress((int)round, JExtensioon.CurrentOverTimeForDay(start));
            sevenDayTaskIsOpen = true;
        }
        else SetSevenDayTaskDayProgress(1, 8);
    }

    void SetAnalyticsProperties(Hashtable user)
    {
        var common = ZLog.Common;
        common["account"] = userId;
        common["server_id"] = MainServer.instance?.serverName ?? "";
        common["current_diamond_stock"] = user.GetVal("gem", 0);
        common["current_gold_stock"] = user.GetVal("coin", 0);
        common["current_castle_strength"] = 0;
        common["current_prestige"] = user.GetVal("weiwang", 0);
        common["pvp_grade"] = GamePara.GetDuanWei(user.GetVal("weiwang", 0));
        common["total_battle_number"] = user.GetVal("win", 0) + user.GetVal("lose", 0);
        common["total_victory_number"] = user.GetVal("win", 0);
        common["guide"] = Novice.GetGuideIDList();
        if (total_recharge_times >= 0) common["total_recharge_times"] = total_recharge_times;
        if (total_recharge_amount >= 0) common["total_recharge_amount"] = total_recharge_amount;
        if (castleLevel >= 0) common["castle_level"] = castleLevel;
    }
}
