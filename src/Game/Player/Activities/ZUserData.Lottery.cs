/*
 * Caches two server replies, the lottery's state and its tasks, and has the dot that belongs to
 * each checked when it arrives. The two instance tests compute their answer from these caches,
 * while GetLotteryRedPoint asks JRedPointTools for both dots. The claim methods write to neither
 * cache: they convert the prizes and pass them on, so a caller that needs the new state has to
 * flush it afterwards.
 */
using System.Collections;
using static Keepfall.Game.RedPointModuleType;

namespace Keepfall.Game;

/// <summary>The lottery, with its tasks and the prizes for a number of draws. The callbacks of claims get the prizes and must show them.</summary>
public sealed partial class ZUserData
{
    Hashtable? _drawLotteryServerData;
    List<Hashtable>? _drawLotteryTaskServerDatas;

    /// <summary>"all_choose_num" is the number of draws, "box_prize" the list of claimed progress prizes.</summary>
    public Hashtable? GetDrawLotteryServerData(bool canNull = false) => _drawLotteryServerData;

    public List<Hashtable>? GetDrawLotteryTaskServerDatas(bool canNull = false) => _drawLotteryTaskServerDatas;

    public QelRequest FlushLotteryServerData(Action? callback = null, bool mask = true) => Load("GetKuiLeiShiActivityInfo", data =>
    {
        _drawLotteryServerData = Record(data);
        CheckDot(抽奖活动进度奖励红点);
    }, callback, mask);

    public QelRequest FlushLotteryTaskServerData(Action? callback = null) => Load("GetKuiLeiShiTasksInfo", data =>
    {
        _drawLotteryTaskServerDatas = Rows(data);
        CheckDot(抽奖活动任务红点);
    }, callback);

    public QelRequest GetLotteryAward(int type, Action<List<Hashtable>>? callback) => Ask("GetKuiLeiShiChoosePrize", [type], OneOrMore, callback);

    public QelRequest GetLotteryProgressAward(int prizeId, Action<Hashtable?>? callback) => Ask("GetKuiLeiShiBoxPrize", [prizeId], RecordOrNone, callback);

    public QelRequest GetLotteryTaskAward(int taskId, Action<Hashtable?>? callback) => Ask("GetKuiLeiShiTasksPrize", [taskId], RecordOrNone, callback);

    /// <summary>
    /// Before the first load the list is null, which counts as nothing to claim.
    /// </summary>
    public bool GetLotteryTaskRedPoint() => _drawLotteryTaskServerDatas?.Exists(IsClaimable) == true;

    /// <summary>
    /// True when a goal's "count" is at most the number of draws and its id isn't in "box_prize".
    /// With 30 draws and "1|2" claimed, goal 3 with a count of 30 qualifies, but goal 4 with a
    /// count of 50 doesn't. Without a loaded state it is false.
    /// </summary>
    public bool GetLotteryProgressRedPoint() => _drawLotteryServerData is { } state
        && HasGoalToClaim(GamePara.drawLotteryProgressAwardConfig, state.GetVal("all_choose_num", 0), Ints(state, "box_prize", '|'));

    public static bool GetLotteryRedPoint() => JRedPointTools.GetRedPointModule(抽奖活动任务红点) || JRedPointTools.GetRedPointModule(抽奖活动进度奖励红点);
}
