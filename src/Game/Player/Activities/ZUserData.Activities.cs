using System.Collections;
using static Keepfall.Game.RedPointModuleType;

namespace Keepfall.Game;

/// <summary>The red dots of activities, the seven-day sign-in, the active tasks and the level-up cup.</summary>
public sealed partial class ZUserData
{
    static readonly Dictionary<SystemType, RedPointModuleType> activityDots = new()
    {
        [SystemType.七日签到活动] = 七日签到红点,
        [SystemType.活跃活动] = 活跃活动红点,
        [SystemType.好礼放送活动] = 好礼放送红点,
        [SystemType.冲分活动] = 冲分活动红点,
        [SystemType.一元活动] = 一元活动红点,
        [SystemType.体力好礼活动] = 体力好礼红点,
        [SystemType.聚宝盆] = 聚宝盆,
        [SystemType.七日任务] = 七日任务红点,
    };

    Hashtable? _signData;
    Dictionary<int, Hashtable>? _activeActivityDatas;
    List<int> _levelUpCupGetTask = [];
    bool _isInitLevelUpCup;

    public static bool GetActivityRedPoint(SystemType systemType) => systemType == SystemType.抽奖活动
        ? GetLotteryRedPoint()
        : activityDots.TryGetValue(systemType, out var module) && JRedPointTools.GetRedPointModule(module);

    /// <summary>Whether the activity is on and has something to take.</summary>
    public bool HasActivityPrize(SystemType systemType) => GamePara.JudgeActivityOpenByActivitySystemType(systemType) && (systemType == SystemType.抽奖活动
        ? GetLotteryTaskRedPoint() || GetLotteryProgressRedPoint()
        : activityDots.TryGetValue(systemType, out var module) && redPointTests[module](this));

    /// <summary>"sign_time" is the Unix time of the last sign-in, "sign_num" the days signed.</summary>
    public Hashtable? GetSignData(bool canNull = false) => _signData;

    public QelRequest FlushSignData(Action? callback = null, bool mask = true) => Load("GetAllSignInfo", data => SetSignData(Record(data)), callback, mask);

    public void SetSignData(Hashtable data)
    {
        _signData = data;
        CheckDot(七日签到红点);
    }

    /// <summary>Signs in for today.</summary>
    /// <param name="selectId">What was chosen, counted from 1; 0 if there is no choice.</param>
    public QelRequest GetSevenDayPrize(Action? action, UiRect? prizeFlyTrans, int selectId) => Ask("GetSignPrize", [1, selectId], RecordOrNone, prizes =>
    {
        ShowAward(prizes, prizeFlyTrans, whenShown: ResumeGuide);
        var record = _signData ?? [];
        record["sign_time"] = GamePara.GetServerTimeTick();
        record["sign_num"] = record.GetVal("sign_num", 0) + 1;
        SetSignData(record);
        action?.Invoke();
    }, mask: false);

    public bool GetSevenDayRedPoint() => !JExtensioon.CurrentTimeContrastTimeIsOneDay(_signData.GetVal("sign_time", 0L));

    /// <summary>By "id". "prize" is 0 until the prize is claimed.</summary>
    public Dictionary<int, Hashtable>? GetActiveActivityData(bool canNull = false) => _activeActivityDatas;

    public QelRequest FlushActiveActivity(Action? action = null, bool mask = true) => Load("RefreshActiveActivity", _SetActiveActivityData, action, mask);

    /// <param name="action">Must reload the tasks.</param>
    /// <param name="selectId">As for <see cref="GetSevenDayPrize"/>.</param>
    public QelRequest GetActiveAward(int taskId, Action? action, UiRect? prizeFlyTrans, int selectId) =>
        Claim("GetActiveAward", [taskId, selectId], prizeFlyTrans, action + Recheck(活跃活动红点));

    public bool GetActiveActivityRedPoint() => _activeActivityDatas?.Values.Any(static task => IsClaimable(task) && task.GetVal("prize", 0) == 0) == true;

    /// <summary>The ids of the goals whose prize was claimed.</summary>
    public List<int>? GetLevelUpCupData(bool canNull = false) => Gated(_levelUpCupGetTask, _isInitLevelUpCup, canNull);

    public QelRequest GetLevelUpCupGetTask() => Load("GetUserChongBeiInfo", data => _SetLevelUpCupData(Record(data)));

    public QelRequest GetLevelUpCupTaskAward(int taskId, Action? action = null) => Ask("GetUserChongBeiPrize", [taskId], RecordOrNone, prizes =>
    {
        _levelUpCupGetTask.Add(taskId);
        action?.Invoke();
        ShowAward(prizes);
        CheckDot(冲分活动红点);
    });

    public bool GetLevelUpCupRedPoint() =>
        _isInitLevelUpCup && HasGoalToClaim(GamePara.levelUpCupConfig, GetUserField(UserDataFieldType.最大威望), _levelUpCupGetTask);

    /// <param name="goals">Rows with "id" and the "count" to reach.</param>
    static bool HasGoalToClaim(Dictionary<int, Hashtable> goals, int reached, List<int> taken) =>
        goals.Values.Any(goal => goal.GetVal("count", 0) <= reached && !taken.Contains(goal.GetVal("id", 0)));

    void _SetActiveActivityData(object? datas)
    {
        _activeActivityDatas = ById(datas, "id");
        CheckDot(活跃活动红点);
    }

    void _SetLevelUpCupData(Hashtable data)
    {
        _levelUpCupGetTask = Ints(data, "chongbei_prize", '|');
        _isInitLevelUpCup = true;
        CheckDot(冲分活动红点);
    }
}
