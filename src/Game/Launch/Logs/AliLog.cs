namespace Keepfall.Game;

/// <summary>Sends every line of the log to a log service, if the version file on the content server asks for it. The settings name the service.</summary>
public static class AliLog
{
    const string logstore = "vyr";
    const float Timeout = 10;

    /// <summary>Whether lines are sent.</summary>
    public static bool USE;

    /// <summary>The address of the project at the service, without a slash at the end.</summary>
    static string serviceAddr => Settings.Text("log_address");

    public static void Init()
    {
        Log.Written -= OnLog_Handle;
        if (USE) Log.Written += OnLog_Handle;
    }

    /// <summary>Runs on the thread that wrote the line.</summary>
    static void OnLog_Handle(string condition, string stackTrace, LogKind type) => Send($"{condition}\r\n--------------------\r\n{stackTrace}", type);

    /// <summary>Sends a line without waiting for the answer.</summary>
    public static void Send(string msg, LogKind type)
    {
        // A joined server could have named itself in the settings.
        if (!USE || Web.Only is not null || serviceAddr.Length == 0) return;
        (string Name, string Value)[] fields =
        [
            ("APIVersion", "0.6.0"),
            ("LogType", type.ToString()),
            ("Message", msg),
            ("Device_Model", Device.Model),
            ("Application.version", Device.Version),
            ("identifier", WXSDKTool.identifier),
            ("userId", $"{ZUserData.instance?.userId}"),
        ];
        var resource = $"logstores/{logstore}/track?{string.Join('&', fields.Select(field => $"{field.Name}={Uri.EscapeDataString(field.Value)}"))}";
        Web.Get($"{serviceAddr}/{resource}", Timeout, ObjectStore.Sign("GET", resource));
    }
}
