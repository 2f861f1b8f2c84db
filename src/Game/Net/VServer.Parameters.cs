using System.Collections;

namespace Keepfall.Game;

/// <summary>The parameters of a login.</summary>
public sealed partial class VServer
{
    /// <summary>The token of a typed test account. Only a development server accepts it.</summary>
    public const string TestToken = "test";

    const string AppChannel = "23";
    const string Platform = "ANDROID";

    /// <summary>Off while the player logs in with a typed test account.</summary>
    public static bool phoneLogine = true;

    public static string GetAppChannelId() => AppChannel;

    public static string GetChannelId() => phoneLogine ? AppChannel : "0";

    /// <summary>The parameters of every request to the login server.</summary>
    public Hashtable GetLoginPara()
    {
        var para = new Hashtable
        {
            ["sdkid"] = uid,
            ["cName"] = uName,
            ["is_phone"] = Settings.Int(WXSDKTool.PhoneLoginKey),
            ["server_id"] = serverId,
            ["identifier"] = WXSDKTool.identifier,
            ["systemLevel"] = Device.System,
            ["channel_id"] = GetChannelId(),
            ["client_os"] = Platform,
            ["package_english_name"] = "tessarion_android",
            ["project_id"] = ZudaSDKTool.GetProjectId(),
            ["app_channel_id"] = GetAppChannelId(),
            ["version"] = Device.Version,
            ["deviceid"] = GamePara.GetDeviceID(),
            ["isTcp"] = MainServer.USE_TCP ? 1 : 0,
            ["distinct_id"] = ZLog.DistinctId,
            ["surplus_max_pay"] = surplus_max_pay,
            ["single_max_pay"] = single_max_pay,
            ["surplus_play_time"] = surplus_play_time,
            ["status"] = status,
            ["played_time"] = played_time,
            ["model"] = Device.Model,
            ["os_version"] = Device.System,
            ["manufacturer"] = "",
            ["mac_adress"] = Device.HardwareAddress,
            ["idfa"] = WXSDKTool.myDeviceID,
        };
        Log.Info("post///" + HashtableTool.ToJson(para, 0));
        para["accessToken"] = token; // added after the line above, so that it isn't logged
        return para;
    }

    /// <summary>The argument of the game server's call "Auth".</summary>
    public Hashtable GetAuthParam() => new()
    {
        ["token"] = token,
        ["subid"] = subid,
        ["uid"] = userId,
        ["name"] = uName,
        ["version"] = Device.Version,
        ["project_id"] = ZudaSDKTool.GetProjectId(),
        ["channel_id"] = GetChannelId(),
        ["app_channel_id"] = GetAppChannelId(),
        ["channel_name"] = ZudaSDKTool.GetChannelName(),
        ["client_os"] = Platform,
    };
}
