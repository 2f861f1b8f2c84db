using System.Collections;

namespace Keepfall.Game;

/// <summary>The chests won in fights, their queue, and the keys that open them.</summary>
public sealed partial class ZUserData
{
    const int MonthCardId = 1;

    List<Hashtable>? myBoxsInfo;
    Routine? DealkeyTask;
    bool isSetKeyTime;
    DateTime nextKey;

    /// <summary>The number up to which keys recover with time. 0 if chests don't use keys.</summary>
    public static int max_key_num => GamePara.gameConfig.GetVal("max_key_num", 0);

    public bool iskeyOpenBox { get; private set; }

    /// <summary>Seconds until the next key.</summary>
    public int keyLeftTime => GamePara.SecondsUntil(nextKey);

    /// <summary>The chest whose timer is running.</summary>
    public Hashtable? currentOpenBox { get; private set; }

    /// <summary>The "indexid" of each queued chest.</summary>
    public List<int> MyBoxQueue_List { get; private set; } = [];

    /// <summary>The length of the queue without and with the month card.</summary>
    public static int boxQueueCommon_Count => QueueSizes.ElementAtOrDefault(0);
    public static int boxQueueAdvanced_Count => QueueSizes.ElementAtOrDefault(1);

    static int[] QueueSizes => ZMethodTool.Split(GamePara.gameConfig.GetVal<string>("free_box_duilie"), ',', 0);

    public List<Hashtable>? GetUserBoxsInfo(bool canNull = false) => Fetched(myBoxsInfo, canNull);

    /// <summary>Drops the list, for example after a fight, so that the next screen loads it again.</summary>
    public void NeedFlushBoxInfo() => myBoxsInfo = null;

    /// <summary>Loads the list again if a fight has dropped it. Right after the login it is being fetched anyway.</summary>
    public void FetchDroppedBoxInfo()
    {
        if (loadDataTask2Complete && myBoxsInfo is null) FlushUserBoxsInfos();
    }

    public QelRequest FlushUserBoxsInfos(Action? callback = null) => Load("GetAllPvpBoxs", SetuserBoxsInfo, callback);

    public void SetuserBoxsInfo(object? data)
    {
        myBoxsInfo = Rows(data);
        currentOpenBox = myBoxsInfo.FindLast(static box => box.GetVal("status", 0) == 1);
        MyBoxQueue_List = [.. from box in myBoxsInfo where box.GetVal("list_num", 0) != 0 select box.GetVal("indexid", 0)];
    }

    public bool CurrentBoxNotNull() => currentOpenBox is not null;

    public int BoxQueueCount() => MyBoxQueue_List.Count;

    public bool BoxQueueIsFull() => BoxQueueCount() >= (MonthCardIsUnlock() ? boxQueueAdvanced_Count : boxQueueCommon_Count);

    public bool BoxQueueAdvancedFull() => BoxQueueCount() >= boxQueueAdvanced_Count;

    public bool MonthCardIsUnlock() =>
        (GetRightsAndInterestsData(canNull: true).GetValList<Hashtable>("gift_info")?.GetData(MonthCardId, "card_id")).GetVal("status", 0) != 0;

    /// <summary>Queues a chest. The caller must reload the list.</summary>
    public QelRequest SetBoxListNum(int boxid, int list_num, Action? callback = null) => Send("SetBoxListNum", [boxid, list_num], callback);

    /// <summary>Loads the number of keys, and starts the countdown to the next one if some are missing.</summary>
    public void FlushUserKey()
    {
        if (!iskeyOpenBox) return;
        Load("CheckUserUnlockKey", data =>
        {
            var keys = Record(data);
            foreach (var key in (ReadOnlySpan<string>)["unlock_key", "left_key_time"]) GetUser()[key] = keys.GetVal(key, 0);
            if (KeysAreMissing) Dealkey();
        }, mask: true);
    }

    /// <summary>Restarts the countdown from the user record.</summary>
    public void Dealkey()
    {
        StopRoutine(DealkeyTask);
        DealkeyTask = StartRoutine(MyDealkeyTask());
    }

    bool KeysAreMissing => GetUser().GetVal("unlock_key", max_key_num) < max_key_num;

    void StartKeys()
    {
        iskeyOpenBox = max_key_num != 0;
        if (!iskeyOpenBox || isSetKeyTime) return;
        isSetKeyTime = true;
        if (KeysAreMissing) Dealkey();
    }

    IEnumerator MyDealkeyTask()
    {
        object second = new WaitSeconds(1);
        nextKey = GamePara.GetServerTime().AddSeconds(GetUser().GetVal("left_key_time", 0));
        while (keyLeftTime > 0) yield return second;
        FlushUserKey();
    }
}
