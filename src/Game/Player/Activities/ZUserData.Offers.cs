/*
 * Keeps what the server says of the one-yuan tasks, the surprise gift and the rebates, and sends
 * the claims for them. SetOneYuanTopUpData joins the tasks with GamePara's configuration and works
 * out which are unlocked; the red dot and the claim then use that joined list. Rebates share one
 * list, in which the last row of a publisher counts. Replies about exchange codes and buff gifts
 * aren't kept but passed to the caller or shown as prizes.
 */
using System.Collections;
using static Keepfall.Game.RedPointModuleType;

namespace Keepfall.Game;

/// <summary>The one-yuan top-up, the surprise gift, the publishers' rebates, exchange codes and buff gifts.</summary>
public sealed partial class ZUserData
{
    /// <summary>The "huodongid" of the one-yuan top-up.</summary>
    const int OneYuanActivity = 18;

    List<Hashtable> _oneYuanTopUpDatas = [];
    /// <summary>
    /// Set once a reply with tasks was stored. The list alone can't show this, as it starts out
    /// empty and not null.
    /// </summary>
    bool _isInitOneYuanTopUp;
    Hashtable? _surpriseGift;
    /// <summary>
    /// Null until the first load or the first SetRebate.
    /// </summary>
    List<Hashtable>? _rebateData;

    public Hashtable? PexariPayRebateData => RebateOf(RebatePlaneType.Pexari);
    public Hashtable? ZudaPayRebateData => RebateOf(RebatePlaneType.Zuda);
    public Hashtable? LumvexPayRebateData => RebateOf(RebatePlaneType.Lumvex);

    /// <summary>The player has spent something that is paid back.</summary>
    public bool HasRebate => _rebateData?.Exists(static rebate => rebate.GetVal("amount", 0f) > 0) == true;

    /// <summary>Each task has "isUnlockTask" and, while it is locked, the days to wait in "taskUnlockDayLater".</summary>
    public List<Hashtable>? GetOneYuanTopUpData(bool canNull = false) => Gated(_oneYuanTopUpDatas, _isInitOneYuanTopUp, canNull);

    public QelRequest FlushOneYuanTopUp(Action? action = null, bool mask = true) =>
        Load("GetYiYuanRmbInfo", data => SetOneYuanTopUpData(Rows(data)), action, mask);

    /// <summary>Joins the tasks, sorted by id, with the configuration's rows in their order.</summary>
    public void SetOneYuanTopUpData(List<Hashtable> datas)
    {
        // An empty reply changes nothing: earlier tasks stay, and without any the data still
        // counts as not loaded.
        if (datas.Count == 0) return;
        // Zip pairs by position and compares no ids: the first task in sorted order gets the first
        // configured row, the second the second, and the longer list is cut off. The configuration
        // must therefore stay in the order of the task ids, or tasks get the data of others.
        _oneYuanTopUpDatas = [.. (GamePara.oneYuanTopUpConfig ?? []).Zip(Sorted(datas, "taskid"), JExtensioon.MergeHashtable)];
        var day = JExtensioon.CurrentOverTimeForDay(GamePara.GetActivityDataByHuoDongId(OneYuanActivity).showTime);
        foreach (var task in _oneYuanTopUpDatas)
        {
            // With an "open_time" of 5, day 3 leaves 2 days to wait and the task is locked; on day
            // 5 the wait is 0 and it unlocks. A missing "open_time" reads as 0.
            var wait = task.GetVal("open_time", 0) - day;
            task["isUnlockTask"] = wait <= 0;
            if (wait > 0) task["taskUnlockDayLater"] = wait;
        }
        _isInitOneYuanTopUp = true;
        CheckDot(一元活动红点);
    }

    public QelRequest GetOneYuanTopUpPrize(int task_id, Action? action = null, UiRect? flyPrizeTrans = null) =>
        Ask("GetYiYuanRmbPrize", [task_id], RecordOrNone, prizes =>
        {
            // Marks the cached task before the dot is checked, so the dot reflects the claim
            // without a reload. An id that isn't in the list is passed over.
            _oneYuanTopUpDatas.GetData(task_id, "taskid")?["status"] = Taken;
            ZUITool.instance?.OpenShowAllAwardPanel(prizes, flyPrizeTrans.Live(), leftAction: null, "", closeAction: static () => { }, costData: null);
            CheckDot(一元活动红点);
            action?.Invoke();
        });

    /// <summary>
    /// The player's own "yiyuan_status" must be true as well; an unlocked, claimable task isn't
    /// enough by itself.
    /// </summary>
    public bool GetOneYuanTopUpRedPoint() =>
        userInfo.GetVal("yiyuan_status", false) && _oneYuanTopUpDatas.Exists(static task => task.GetVal("isUnlockTask", false) && IsClaimable(task));

    public Hashtable? GetSurpriseGiftData(bool canNull = false) => _surpriseGift;

    public QelRequest FlushSurpriseGift(Action? callback = null, bool mask = false) =>
        Load("GetSurpriseGift", data => SetSurpriseGiftData(Record(data)), callback, mask);

    public void SetSurpriseGiftData(Hashtable data)
    {
        // Stored before the refresh, so that a dialog which reads the gift while refreshing gets
        // the new record.
        _surpriseGift = data;
        AllActivityDialog.FlushActivityUI(SystemType.惊喜礼包活动);
    }

    public QelRequest GetSurpriseGift(int giftId, Action? action = null) => Claim("BuySurpriseGift", [giftId], null, action);

    public QelRequest FlushPayRebateData(Action? callback = null) => Load("GetPayBackInfo", data => _rebateData = Rows(data), callback);

    public QelRequest GetPayRebatePrize(int redate_Type, Action<Hashtable?>? callback) => Ask("GetPayBackPrize", [redate_Type], RecordOrNone, callback);

    /// <summary>Sends the identity number that a rebate requires.</summary>
    public QelRequest UploadUserIdCard(string str, int upload_Type, Action<Hashtable?>? callback) =>
        Ask("UploadUserIdCard", [str, upload_Type], RecordOrNone, callback);

    /// <summary>Asks the server what an exchange code gives.</summary>
    public QelRequest GetCodeInfo(string exChangeStr, Action<string>? action) => Ask("GetCodeInfo", [exChangeStr], Text, action);

    public QelRequest GetExChangePrize(string exChangeStr, Action? action = null) => Claim("ExChange", [exChangeStr], null, action);

    /// <summary>
    /// Searches from the end, so a record added by SetRebate wins over an earlier row of the same
    /// publisher. Null if nothing is loaded or the publisher has no row.
    /// </summary>
    public Hashtable? RebateOf(RebatePlaneType publisher) => _rebateData?.FindLast(rebate => rebate.GetVal("pay_type", 0) == (int)publisher);

    /// <summary>
    /// Adds a copy marked with the publisher, which leaves the caller's record unchanged and lets
    /// RebateOf find it. The next FlushPayRebateData replaces the whole list.
    /// </summary>
    public void SetRebate(RebatePlaneType publisher, Hashtable record) => (_rebateData ??= []).Add(new(record) { ["pay_type"] = (int)publisher });

    /// <summary>The gifts aren't cached. Their panel calls this when it opens.</summary>
    public QelRequest GetBuffGifts(Action<List<Hashtable>> callback) => Ask("GetBuffGifts", [], Rows, callback, mask: false);
}
