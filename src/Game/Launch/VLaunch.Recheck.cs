using System.Collections;
using System.Text.Json;

namespace Keepfall.Game;

public sealed partial class VLaunch
{
    /// <summary>Downloads the version file again while the game runs. If it requires that, asks the player to update the program or to log in again.</summary>
    public IEnumerator CheckConfigTask()
    {
        Settings.Set("CheckConfigTime", GamePara.TimeToTimeStamp(Device.Now).ToString());
        Settings.Save();
        var url = OVD_DateBase.CDN_PATH + VERSION_FILE;
        Log.Info("Get:" + url);
        var answer = Web.Get(url, VersionTimeout);
        yield return answer;
        if (answer.Error is { } error)
        {
            Log.Error($"读取热更信息失败 url:{url}\n{error}");
            yield break;
        }

        var known = versionConfig;
        try
        {
            versionConfig = HashtableTool.JsonToHashtable(answer.Text.Trim());
            if (IsTooOld) FreeMoment.Await(ZUITool.instance!, ByItself.Update, AskToUpdate);
            else if (HasNewConfiguration()) FreeMoment.Await(ZUITool.instance!, ByItself.Update, AskToLogInAgain);
        }
        catch (Exception e) when (e is JsonException or QelException)
        {
            Log.Error($"{VERSION_FILE}: {e.Message}");
            versionConfig = known;
        }
    }

    bool IsTooOld => CheckVersion(Text("forced_update"), Device.Version) == 1;

    void AskToUpdate()
    {
        var address = (GetVersionCfgVal("forced_url") as Hashtable).GetVal(VServer.GetAppChannelId(), "");
        ZUITool.instance!.DialogOpen("客户端版本过低，请前往更新", () => ZUITool.OpenURL(address, WXSDKTool.Exit), canCancel: false);
    }

    bool HasNewConfiguration()
    {
        if (BundleOffer.Read(Text("ab_version")).GetValueOrDefault(ConfigFile.BUNDLE)?.IsProgramsOwn(ConfigFile.BUNDLE) == true) return false;
        return IsNewer("config_version", "para_version1") || IsNewer("configpara_version", "para_version2");

        bool IsNewer(string offered, string stored) => CheckVersion(Settings.Text(stored) is { Length: > 0 } own ? own : Device.Version, Text(offered)) == -1;
    }

    void AskToLogInAgain() => ZUITool.instance!.DialogOpen("检测到有新的配置文件,请重新登录游戏", () =>
    {
        // Not before: an invitation to a fight may close the dialog, and that fight needs the definitions that are there.
        ConfigFile.configUpdated = true;
        SetConfig(null);
        ZUserData.instance?.BackToLoginWidget();
        ZUserData.instance?.isSwitchAccount = false;
    }, canCancel: false);
}
