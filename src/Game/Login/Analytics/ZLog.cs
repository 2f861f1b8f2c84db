namespace Keepfall.Game;

/// <summary>The facade of analytics. Exceptions there are only logged.</summary>
public static class ZLog
{
    static bool _init;

    /// <summary>Raised for every event of <see cref="LogEvent"/>, with all its properties.</summary>
    public static event Action<string, IReadOnlyDictionary<string, object>>? Event;

    /// <summary>Properties of the player that are added to every event. A logout clears them.</summary>
    [field: OfPlayer] public static Dictionary<string, object> Common { get; } = [];

    public static string DistinctId => Analytics.DistinctId;

    public static void Init()
    {
        if (_init) return;
        _init = true;
        Analytics.EnableAutoEvents();
        Analytics.SetSuperProperties(new()
        {
            ["device_id"] = Analytics.DeviceId,
            ["channel"] = ZudaSDKTool.GetChannelId(),
            ["systemLevel"] = Device.System,
            ["channel_id"] = VServer.GetChannelId(),
            ["client_os"] = "ANDROID",
            ["package_english_name"] = "tessarion_android",
            ["project_id"] = ZudaSDKTool.GetProjectId(),
            ["app_channel_id"] = VServer.GetAppChannelId(),
            ["version"] = Device.Version,
            ["deviceid"] = GamePara.GetDeviceID(),
            ["isTcp"] = MainServer.USE_TCP ? 1 : 0,
            ["distinct_id"] = DistinctId,
        });
    }

    /// <summary>Sets the account for all further events.</summary>
    public static void Login(string account) => Analytics.Account = account;

    public static void LogEvent(string eventName, Dictionary<string, object>? para = null) => Guard(eventName, () =>
    {
        var name = eventName.Replace('/', '_');
        var all = WithCommon(para);
        Analytics.Track(name, all);
        Event?.Invoke(name, all);
    });

    /// <summary>Logs an event once for each id, or once on this device when that is null.</summary>
    public static void LogFirstEvent(string eventName, Dictionary<string, object>? para = null, string? eventId = null) =>
        Guard(eventName, () => Analytics.TrackFirst(eventName, WithCommon(para), eventId));

    /// <summary>A later event with the same id replaces this one.</summary>
    public static void LogWritableEvent(string eventName, Dictionary<string, object>? para, string eventId) =>
        Guard(eventName, () => Analytics.Track(eventName, WithCommon(para), eventId));

    static Dictionary<string, object> WithCommon(Dictionary<string, object>? para)
    {
        var all = new Dictionary<string, object>(Common);
        foreach (var (name, value) in para ?? []) all[name] = value;
        return all;
    }

    static void Guard(string eventName, Action send)
    {
        try
        {
            send();
        }
        catch (Exception e)
        {
            Log.Error($"{eventName} 日志出错:{e}");
        }
    }
}
