using System.Collections;

namespace Keepfall.Game;

/// <summary>The analytics kit. Its events go to the log and nowhere else, and only once the player's consent has started it.</summary>
public static class Analytics
{
    static bool autoEvents;

    public static bool IsInitialised { get; private set; }

    public static string Account { get; set; } = "";

    public static string DeviceId => Device.Id;

    public static string DistinctId => Device.Id;

    public static Hashtable PresetProperties => new()
    {
        ["#carrier"] = "",
        ["#device_id"] = DeviceId,
        ["#device_model"] = Device.Model,
        ["#manufacturer"] = "",
        ["#network_type"] = HostApp.Current.Network.ToString(),
        ["#os"] = Environment.OSVersion.Platform.ToString(),
        ["#os_version"] = Device.System,
        ["#screen_height"] = Screen.Height,
        ["#screen_width"] = Screen.Width,
    };

    public static void Start() => IsInitialised = true;

    /// <summary>Tracks install, start and end of the game. Crashes are in the log anyway.</summary>
    public static void EnableAutoEvents()
    {
        if (autoEvents) return;
        autoEvents = true;
        TrackFirst("app_install", null, null);
        Track("app_start", null);
        App.QuitStarted += static () => Track("app_end", null);
    }

    /// <summary>Properties that belong to every later event. The log gets them here, once, instead of with each event.</summary>
    public static void SetSuperProperties(Dictionary<string, object?> properties) => Track("#super_properties", properties);

    /// <param name="eventId">Set for an event that a later one with the same id replaces.</param>
    public static void Track(string name, IDictionary? properties, string? eventId = null)
    {
        if (IsInitialised) Log.Info($"[analytics] {Account} {name}{(eventId is null ? "" : "#" + eventId)} {HashtableTool.ToCompactJson(properties)}");
    }

    /// <summary>Tracks an event once for each check id, or once on this device when that is null.</summary>
    public static void TrackFirst(string name, IDictionary? properties, string? checkId)
    {
        var key = $"analytics_first_{name}_{checkId}";
        if (!IsInitialised || Settings.Has(key)) return;
        Settings.Set(key, 1);
        Track(name, properties);
    }
}
