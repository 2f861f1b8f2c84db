using System.Collections;
using System.Text.Json;

namespace Keepfall.Game;

/// <summary>
/// Reads the version file of the content server, which has settings for each kind of server and each version of the program. They decide
/// which configuration and bundles to load, and whether the player must update the program.
/// </summary>
public sealed partial class VLaunch
{
    const string VERSION_FILE = "assetbundle_version.txt";
    const float VersionTimeout = 15;

    Hashtable? versionConfig;

    /// <summary>Drops the version file, so that the next login reads it again.</summary>
    /// <param name="config">Ignored.</param>
    public void SetConfig(Hashtable? config) => versionConfig = null;

    /// <summary>A setting for this kind of server and this version of the program, or null.</summary>
    public object? GetVersionCfgVal(string key)
    {
        var section = GetHtValObj(versionConfig, MainServer.instance?.server.ToString() ?? "", canNull: false) as Hashtable;
        return GetHtValObj(section, key, canNull: true) is Hashtable setting ? GetHtValObj(setting, Device.Version, canNull: true) : null;
    }

    /// <summary>The value of a key, or that of "default".</summary>
    public static object? GetHtValObj(Hashtable? ht, string key, bool canNull)
    {
        if (ht is not null && (ht[key] ?? ht["default"]) is { } value) return value;
        if (canNull && ht is not null) return null;
        var message = $"内容错误, key:{key}, ht:{HashtableTool.ToJsonWithType(ht, 0)}";
        Log.Error(message);
        throw new QelException(message);
    }

    /// <summary>Downloads the version file if it isn't there yet. After a failure the player can retry.</summary>
    public IEnumerator GetVersionConfig()
    {
        while (versionConfig is null)
        {
            var url = OVD_DateBase.CDN_PATH + VERSION_FILE;
            if (isDebug) Log.Info("Get:" + url);
            var answer = Web.Get(url, VersionTimeout);
            LoginWidget.instance?.ActiveProgress();
            while (answer.KeepWaiting)
            {
                LoginWidget.instance?.Progress(answer.Progress, "读取热更新配置");
                yield return null;
            }
            LoginWidget.instance?.UnActiveProgress();
            if (answer.Error is { } error)
            {
                Log.Error($"读取热更信息失败 url:{url}\n{error}");
                yield return Ask("读取热更信息失败\n请检查自身网络", "重试");
            }
            else if (!TakeVersions(answer.Text)) yield return Ask("读取热更信息失败\n服务器返回的内容无法识别", "重试");
        }
    }

    bool TakeVersions(string text)
    {
        try
        {
            versionConfig = HashtableTool.JsonToHashtable(text.Trim()) ?? throw new JsonException("it is empty");
            AliLog.USE = Text("alilog") == "1";
            AliLog.Init();
            if (isDebug) Log.Info("AliLog.USE:" + AliLog.USE);
            if (Text("main_address") is { Length: > 0 } address) MainServer.instance?.mainAddress = address;
            else Log.Error("main_address == null, mainAddress:" + MainServer.instance?.mainAddress);
            if (Text("notice_url") is { Length: > 0 } notice) MainServer.NOTICE_URL = notice;
            else Log.Info("noticeUrl == null, MainServer.NOTICE_URL:" + MainServer.NOTICE_URL);
            if (MainServer.NOTICE_URL.Length > 0) ZUITool.instance?.OpenNoticeDialog(onlyIfNew: true);
            return true;
        }
        catch (Exception e) when (e is JsonException or QelException)
        {
            Log.Error($"{VERSION_FILE}: {e.Message}");
            versionConfig = null;
            return false;
        }
    }

    string Text(string key) => HashtableTool.ConvertT(GetVersionCfgVal(key), "") ?? "";

    /// <summary>Checks whether the program must be updated, then loads the configuration and new bundles.</summary>
    public IEnumerator IsCanUpData()
    {
        yield return GetVersionConfig();
        LoginWidget.ROLE_COUNT = 2;
        LoginWidget.instance?.ShowServerBtn(true);
        if (IsTooOld)
        {
            AskToUpdate();
            yield break;
        }
        var offers = BundleOffer.Read(Text("ab_version"));
        // If the server offers the same tables that the program has, their version doesn't matter.
        if (offers.GetValueOrDefault(ConfigFile.BUNDLE)?.IsProgramsOwn(ConfigFile.BUNDLE) == true) yield return LoadConfiguration("", "");
        else yield return LoadConfiguration(Text("config_version"), Text("configpara_version"));
        yield return LoadTask(offers);
    }

    /// <summary>Loads tables and parameters in parallel. If the program is newer than the given versions, it uses its own files.</summary>
    IEnumerator LoadConfiguration(string config, string para)
    {
        ConfigFile.configUpdated = CheckVersion(Device.Version, config) != 1;
        if (!ConfigFile.configUpdated) config = Device.Version;
        if (CheckVersion(Device.Version, para) == 1) para = Device.Version;
        if (isDebug) Log.Info($"本机版本:{Device.Version}\nconfig_version:{config}\npara_version:{para}\nConfigFile.configUpdated:{ConfigFile.configUpdated}");
        while (true)
        {
            string? error = null;
            loadConfig = ConfigFile.LoadConfigs(config, Note, isPara: false);
            loadConfigPara = ConfigFile.LoadConfigs(para, Note, isPara: true);
            LoginWidget.instance?.ActiveProgress();
            while (error is null && !(loadConfig.isDone && loadConfigPara.isDone))
            {
                var shown = loadConfig.isDone ? loadConfigPara : loadConfig;
                LoginWidget.instance?.Progress((loadConfig.progress + loadConfigPara.progress) / 2, shown.msg ?? "");
                yield return null;
            }
            if (error is null) break;
            yield return Ask("加载配置文件失败\n" + error, "重试");

            void Note(int code, object? data)
            {
                if (code != 0) error = data?.ToString() ?? "";
            }
        }
        GamePara.InitCollectData();
        GamePara.RENAME_COST_ITEM_NAME = GamePara.toolConfig.GetValueOrDefault(GamePara.RENAME_COST_ITEM_ID).GetVal("name", "");
        LoginWidget.instance?.UnActiveProgress();
    }

    /// <summary>Waits until the player agrees. The other button quits the game.</summary>
    static IEnumerator Ask(string question, string yes)
    {
        var agreed = false;
        ZUITool.instance!.DialogOpen(question, () => agreed = true, WXSDKTool.Exit, canCancel: false, cancelBtn: true, yes, "退出");
        while (!agreed) yield return null;
    }
}
