using System.Collections;
using static Keepfall.Game.RedPointModuleType;

namespace Keepfall.Game;

/// <summary>The free gift and the free stamina, which can be claimed at certain hours in server time.</summary>
public sealed partial class ZUserData
{
    /// <summary>The "huodongid" of the free stamina.</summary>
    const int StaminaActivity = 20;

    const string CanGetStamina = "isCanGetEveryDayStamina";

    Hashtable? _freeGiftData;
    List<Hashtable> _everyDayStaminaData = [];
    List<int> _freeGiftUpdateHours = [], _everyDayStaminaUpdateHours = [];

    /// <summary>The server's record, which the home screen applies again at <see cref="dailyStaminaFlushDateTime"/>.</summary>
    public Hashtable? everyDayStamina { get; private set; }

    /// <summary>The stamina of the current slot wasn't claimed yet.</summary>
    public bool isCanGetEveryDayStamina => everyDayStamina.GetVal("is_buy", 0) == 1;

    /// <summary>When a window next opens or closes. It is MaxValue while no window is known.</summary>
    public DateTime freeGiftFlushDateTime { get; set; } = DateTime.MaxValue;
    public DateTime dailyStaminaFlushDateTime { get; set; } = DateTime.MaxValue;

    /// <summary>The server's record with today's "startTime" and "endTime", and "isCanGet".</summary>
    public Hashtable? GetFreeGiftData(bool canNull = false) => Fetched(_freeGiftData, canNull, "未获取 freeGiftData");

    public QelRequest FlushFreeGiftData(Action? callback = null) => Load("GetFreeGoodsStatus", data => SetFreeGift(Record(data)), callback);

    /// <param name="data">Its "value" begins with the hours of the window, such as 12,14;1000300,2.</param>
    public void SetFreeGift(Hashtable data)
    {
        _freeGiftUpdateHours = [.. ZMethodTool.Split(data.GetVal("value", "").Split(';')[0], ',', 0)];
        if (_freeGiftUpdateHours is [var start, var end, ..]) SetWindow(data, start, end);
        data["isCanGet"] = data.GetVal("is_buy", 0) == 1;
        _freeGiftData = data;
        freeGiftFlushDateTime = GetLatelyFreeGiftTime();
        CheckDot(好礼放送红点);
    }

    public DateTime GetLatelyFreeGiftTime() => NextOf(_freeGiftUpdateHours);

    public QelRequest GetFreeGift(Action? action = null, UiRect? flyPrizeTrans = null) => Claim("GetFreeGoodsPrize", [], flyPrizeTrans, () =>
    {
        // "is_buy" too, because SetFreeGift may run again with this record.
        _freeGiftData?["is_buy"] = 0;
        _freeGiftData?["isCanGet"] = false;
        action?.Invoke();
        CheckDot(好礼放送红点);
    });

    public bool GetFreeGiftRedPoint() => _freeGiftData.GetVal("isCanGet", false) && IsInWindow(_freeGiftData!);

    /// <summary>Today's slots: "startTime", "endTime", "timeQuantumStr", "prizeId", "prizeCount" and "isCanGetEveryDayStamina".</summary>
    public List<Hashtable>? GetEveryDayStaminaData(bool canNull = false) => Gated(_everyDayStaminaData, everyDayStamina is not null, canNull);

    public QelRequest FlushEveryDayStaminaData(Action? callback = null) => Load("GetFreeTiliStatus", data => SetEveryDayGetStamina(Record(data)), callback);

    /// <summary>The slots come from the activity's value, such as 12,14;1000511,20|18,20;1000511,20.</summary>
    public void SetEveryDayGetStamina(Hashtable data)
    {
        everyDayStamina = data;
        _everyDayStaminaData = [];
        _everyDayStaminaUpdateHours = [];
        foreach (var text in GamePara.GetActivityDataByHuoDongId(StaminaActivity).value?.Split('|') ?? [])
        {
            if (ZMethodTool.Split(text.Replace(';', ','), ',', 0) is not [var start, var end, var item, var count]) continue;
            var slot = new Hashtable { ["prizeId"] = item, ["prizeCount"] = count, ["timeQuantumStr"] = $"{Shown(start)}~{Shown(end)}" };
            SetWindow(slot, start, end);
            slot[CanGetStamina] = isCanGetEveryDayStamina || !IsInWindow(slot);
            _everyDayStaminaData.Add(slot);
            _everyDayStaminaUpdateHours.AddRange(start, end);
        }
        dailyStaminaFlushDateTime = GetLatelyStaminaUpdateTime();
        CheckDot(体力好礼红点);

        static string Shown(int hour) => GamePara.OnTheWall(TimeSpan.FromHours(hour)).ToString(@"hh\:mm");
    }

    public DateTime GetLatelyStaminaUpdateTime() => NextOf(_everyDayStaminaUpdateHours);

    public bool CanEveryDayStamina() => _everyDayStaminaData.Find(IsInWindow).GetVal(CanGetStamina, false);

    /// <summary>The open or next slot, or null. After the last slot of a day, all slots are moved to the next day.</summary>
    public Hashtable? GetCurrentOrNextGetStaminaData()
    {
        while (_everyDayStaminaData.Count > 0)
        {
            if (_everyDayStaminaData.Find(static slot => GamePara.GetServerTime() <= slot.GetVal<DateTime>("endTime")) is { } next) return next;
            foreach (var slot in _everyDayStaminaData)
            {
                slot["startTime"] = slot.GetVal<DateTime>("startTime").AddDays(1);
                slot["endTime"] = slot.GetVal<DateTime>("endTime").AddDays(1);
                slot[CanGetStamina] = true;
            }
        }
        return null;
    }

    public QelRequest EveryDayGetStamina(Action? action = null) => Claim("GetFreeTiliPrize", [], null, () =>
    {
        var record = everyDayStamina ?? [];
        record["is_buy"] = 0;
        SetEveryDayGetStamina(record);
        action?.Invoke();
    });

    static void SetWindow(Hashtable gift, int startHour, int endHour)
    {
        var today = GamePara.GetServerTime().Date;
        gift["startTime"] = today.AddHours(startHour);
        gift["endTime"] = today.AddHours(endHour);
    }

    static bool IsInWindow(Hashtable gift)
    {
        var now = GamePara.GetServerTime();
        return gift.GetVal<DateTime>("startTime") <= now && now <= gift.GetVal<DateTime>("endTime");
    }

    static DateTime NextOf(List<int> hours) => hours.Count == 0 ? DateTime.MaxValue : JExtensioon.GetLatelyTime(GamePara.GetServerTime(), hours);
}
