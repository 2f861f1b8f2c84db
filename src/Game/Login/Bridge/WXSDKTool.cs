using System.Collections;

namespace Keepfall.Game;

/// <summary>The bridge for accounts and payments, which lives as long as the program. This file signs and sends requests to the user centre.</summary>
public sealed partial class WXSDKTool : QelSingleton<WXSDKTool>
{
    /// <summary>The app channel with a login of its own, which confirms payments at once.</summary>
    public const string OwnLoginChannel = "26";

    const float HTTP_TIMEOUT = 10;
    const string CommonParams = "common_params";

    /// <summary>Keys whose values are masked in the log: credentials and personal data.</summary>
    static readonly HashSet<string> privateKeys =
        ["token", "certificate", "extra", "identifier", "single_login_token", "verify_code", "phone_number", "name", "id_num"];

    /// <summary>The account was logged in by phone code. This selects the app account that signs requests.</summary>
    public static bool loginOK;

    /// <summary>The program's package identifier.</summary>
    public static string identifier = "keepfall";

    /// <summary>The user centre's base address.</summary>
    public static string thirdSystemUrl => Settings.Text("user_centre");

    public static string deviceId => Analytics.DeviceId;

    /// <summary>The app id for phone logins, or that for all other logins.</summary>
    public static string CheckWeskel(bool isWeskel) => Settings.Text(isWeskel ? "user_centre_id_phone" : "user_centre_id");

    /// <summary>Signs and sends a call, reports the result to analytics and shows a time-out. Start it on the component that needs the answer.</summary>
    /// <param name="token">Replaces the token of the current login.</param>
    public static IEnumerator Send(UserCentreCall call, Hashtable parameters, bool isWeskel, Action<Hashtable> callback, string? token = null)
    {
        var body = call.IsLogin ? GetThirdPara(parameters) : parameters;
        var signed = GetSignCommonHas(Flatten(body), out var timestamp, isWeskel);
        var header = new Dictionary<string, string>
        {
            ["QX-Appid"] = CheckWeskel(isWeskel || call.IsDeletion),
            ["QX-Sign"] = GetMD5Sign(signed),
            ["QX-Timestamp"] = timestamp,
        };
        if (call.WithToken) header["QX-Token"] = token ?? VServer.current!.token;
        var sent = Time.UnscaledNow;
        return MyThirdSystemRequestJson(answer =>
        {
            var status = answer.GetVal("mycode", 0);
            var report = new Dictionary<string, object> { ["code"] = status, ["total"] = (double)(Time.UnscaledNow - sent) };
            if (call == UserCentreCall.Heartbeat) report["mycode"] = status;
            if (call == UserCentreCall.Heartbeat || call.IsDeletion) report["code"] = answer.GetVal("code", 0);
            ZLog.LogEvent(call.Path, report);
            if (status == 0 && call.TimeoutToast is { } toast) ZUITool.instance?.ShowMessage(toast);
            callback(answer);
        }, body, call.Path, thirdSystemUrl, header);
    }

    /// <summary>Adds the device's "common_params" to the parameters, or to a new table if there are none.</summary>
    public static Hashtable GetThirdPara(Hashtable parameters)
    {
        var preset = Analytics.PresetProperties;
        Log.Info("presetProperties///" + HashtableTool.ToCompactJson(preset));
        var common = new Hashtable { ["app_account"] = "", ["app_role_id"] = "", ["app_version"] = Device.Version, ["channel_id"] = 1 };
        foreach (DictionaryEntry property in preset) common[((string)property.Key).TrimStart('#')] = property.Value;
        var body = parameters.Count > 0 ? parameters : [];
        body[CommonParams] = common;
        return body;
    }

    /// <summary>Copies a body for signing, with its "common_params" moved to the top level.</summary>
    public static Hashtable Flatten(Hashtable body)
    {
        var set = new Hashtable(body);
        set.Remove(CommonParams);
        foreach (DictionaryEntry entry in body[CommonParams] as Hashtable ?? []) set[entry.Key] = entry.Value;
        return set;
    }

    /// <summary>Adds the values that are part of the signature but not of the body.</summary>
    public static Hashtable GetSignCommonHas(Hashtable parameters, out string timestamp, bool isWeskel)
    {
        timestamp = GamePara.GetServerTimeTick().ToString();
        parameters["appid"] = CheckWeskel(isWeskel);
        parameters["appsecret"] = Settings.Text(isWeskel ? "user_centre_secret_phone" : "user_centre_secret");
        parameters["timestamp"] = timestamp;
        return parameters;
    }

    /// <summary>Signs all values in the ordinal order of their keys. Don't log the result: a short code or number could be guessed from it.</summary>
    public static string GetMD5Sign(Hashtable set) =>
        string.Join('&', set.Keys.Cast<string>().Order(StringComparer.Ordinal).Select(key => $"{key}={set[key]}")).GetMD5();

    /// <summary>Posts the body as JSON. "mycode" of the answer is the HTTP status, or 0 without a response.</summary>
    public static IEnumerator MyThirdSystemRequestJson(Action<Hashtable> callback, Hashtable body, string subUrl, string address,
        IReadOnlyDictionary<string, string> header)
    {
        var url = $"{address}/{subUrl}";
        Log.Info($"[http json]\nrequest POST:{url}\n{ForLog(body)}\n");
        var answer = Web.PostJson(url, HashtableTool.ToCompactJson(body), HTTP_TIMEOUT, header);
        yield return answer;
        var table = answer.Error is null ? HashtableTool.JsonToHashtable(answer.Text) : null;
        if (answer.Error is null) Log.Info($"[http json]\nresponse text:{ForLog(table ?? [])}\n");
        else Log.Error("[http json]\nresponse code:" + answer.Error);
        table ??= new Hashtable { ["code"] = -1, ["msg"] = answer.Error };
        table["mycode"] = answer.Status;
        callback(table);
    }

    /// <summary>Whether a call succeeded. If not, shows the answer's "msg".</summary>
    public static bool SucceededOrTell(Hashtable answer)
    {
        if (answer.GetVal("code", -1) == 0) return true;
        ZUITool.instance?.ShowMessage(answer["msg"] as string ?? "请求失败，请稍后重试");
        return false;
    }

    static string ForLog(Hashtable table)
    {
        return HashtableTool.ToCompactJson(Masked(table));

        static Hashtable Masked(Hashtable table)
        {
            var copy = new Hashtable();
            foreach (DictionaryEntry entry in table)
                copy[entry.Key] = privateKeys.Contains($"{entry.Key}") ? "***" : entry.Value is Hashtable inner ? Masked(inner) : entry.Value;
            return copy;
        }
    }
}
