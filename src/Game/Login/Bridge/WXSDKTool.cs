using System.Collections;

namespace Keepfall.Game;

/// <summary>The client of the user centre, the HTTP service that keeps the accounts.</summary>
public sealed partial class WXSDKTool : QelSingleton<WXSDKTool>
{
    /// <summary>The app channel that brings its own login and confirms payments at once.</summary>
    public const string OwnLoginChannel = "26";

    const float HTTP_TIMEOUT = 10;

    /// <summary>The account was logged in by phone; it selects the app account that signs requests.</summary>
    public static bool loginOK;

    /// <summary>The program's package identifier.</summary>
    public static string identifier = "keepfall";

    /// <summary>The device id that the host program reports; empty until then.</summary>
    public static string myDeviceID = "";

    /// <summary>The user centre's base address.</summary>
    public static string thirdSystemUrl => Settings.Text("user_centre");

    /// <summary>The app id of the one or the other app account.</summary>
    public static string CheckWeskel(bool isWeskel) => Settings.Text(isWeskel ? "user_centre_id_phone" : "user_centre_id");

    /// <summary>Adds what only the signature covers and is never sent.</summary>
    public static Hashtable GetSignCommonHas(Hashtable parameters, out string timestamp, bool isWeskel)
    {
        timestamp = new DateTimeOffset(GamePara.GetServerTime()).ToUnixTimeSeconds().ToString();
        parameters["appid"] = CheckWeskel(isWeskel);
        parameters["appsecret"] = Settings.Text(isWeskel ? "user_centre_secret_phone" : "user_centre_secret");
        parameters["timestamp"] = timestamp;
        return parameters;
    }

    /// <summary>The signature that the user centre expects over all values, in the order of their keys.</summary>
    public static string GetMD5Sign(Hashtable set) =>
        string.Join('&', set.Keys.Cast<string>().Order(StringComparer.Ordinal).Select(key => $"{key}={set[key]}")).GetMD5();

    /// <summary>Posts the body. The answer has "mycode", the HTTP status, or 0 when none came.</summary>
    public static IEnumerator MyThirdSystemRequestJson(Action<Hashtable> callback, Hashtable body, string subUrl, string address, IReadOnlyDictionary<string, string> header)
    {
        var answer = Web.PostJson($"{address}/{subUrl}", HashtableTool.ToCompactJson(body), HTTP_TIMEOUT, header);
        yield return answer;
        var table = answer.Error is null ? HashtableTool.JsonToHashtable(answer.Text) : null;
        table ??= new Hashtable { ["code"] = -1, ["msg"] = answer.Error };
        table["mycode"] = answer.Status;
        callback(table);
    }
}
