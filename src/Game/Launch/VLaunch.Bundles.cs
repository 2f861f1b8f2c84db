using System.Collections;

namespace Keepfall.Game;

/// <summary>Fetches the resources that are newer on the content server than in the program and on this device.</summary>
public sealed partial class VLaunch
{
    /// <summary>Seconds without a byte after which a download is begun anew.</summary>
    const float LongestPause = 5;

    /// <summary>So many attempts are made before the player is asked.</summary>
    const int Attempts = 3;

    /// <summary>The versions in a text such as ui,1.0.5|sounds,1.0.4; "default" stands for all bundles without an entry.</summary>
    public static Dictionary<string, string> BundleVersions(string text)
    {
        var versions = new Dictionary<string, string>();
        foreach (var entry in text.Split('|', StringSplitOptions.RemoveEmptyEntries))
        {
            if (entry.Split(',') is [var name, var version]) versions[name.Trim()] = version.Trim();
            else Log.Error($"ab_version: {entry} is no bundle with its version");
        }
        return versions;
    }

    /// <summary>Chooses for each bundle between the program's copy, the one on this device and a new download.</summary>
    IEnumerator LoadTask(Dictionary<string, string> versions)
    {
        string[] missing = [.. ZAssetBundle.AB_NAMES.Where(IsMissing)];
        Log.Info("==============LoadTask:" + (missing.Length > 0));
        if (missing.Length > 0) yield return Ask("检测到版本更新，是否下载资源包", "下载");
        while (LoginWidget.instance is null) yield return null;
        LoginWidget.instance.ActiveProgress();
        for (var i = 0; i < ZAssetBundle.AB_NAMES.Length; i++)
        {
            var name = ZAssetBundle.AB_NAMES[i];
            if (missing.Contains(name)) yield return Download(name, Version(name), i + 1);
            ZAssetBundle.IN_STREAMING[name] = !IsHere(name);
            LoginWidget.instance?.Progress(1, $"正在检查资源({i + 1}/{ZAssetBundle.AB_NAMES.Length}) ");
        }
        Settings.Save();
        if (missing.Length > 0) ZAssetBundle.current?.Renew();
        if (isDebug) Log.Info("ZAssetBundle.IN_STREAMING:" + HashtableTool.ToJson(ZAssetBundle.IN_STREAMING, 0));
        iscomplete = 1;
        LoginWidget.instance?.UnActiveProgress();

        string Version(string name) => versions.GetValueOrDefault(name) ?? versions.GetValueOrDefault("default") ?? Device.Version;

        // Whether the copy on this device is what the server has, or newer.
        bool IsHere(string name) => CheckVersion(Version(name), Settings.Text(name)) != 1 && File.Exists(ZAssetBundle.GetAssetBundlePath() + name);

        bool IsMissing(string name) => CheckVersion(Version(name), Device.Version) == 1 && !IsHere(name);
    }

    IEnumerator Download(string name, string version, int number)
    {
        ZLog.LogEvent("pre_Login", new() { ["step"] = "900005", ["ab_name"] = name });
        var url = $"{OVD_DateBase.CDN_PATH}{MainServer.instance?.server}/Android{version}/{name}";
        var target = ZAssetBundle.GetAssetBundlePath() + name;
        for (var attempt = 1; ; attempt++)
        {
            DownLoad.Abort();
            var load = DownLoad.StartLoad(url, target, this, 0);
            var (progress, pause) = (0f, 0f);
            while (!load.isDone && pause <= LongestPause)
            {
                yield return null;
                LoginWidget.instance?.Progress(load.progress, $"正在下载资源({number}/{ZAssetBundle.AB_NAMES.Length}) {load.msg}");
                pause = load.progress == progress ? pause + Time.UnscaledDelta : 0;
                progress = load.progress;
            }
            if (load.isDone && load.msg is null) break;
            var error = load.isDone ? load.msg : "网络超时";
            Log.Error($"加载{url}错误:{error}");
            if (attempt % Attempts == 0) yield return Ask($"下载失败,请稍后重试\n{error}", "重试");
        }
        ZLog.LogEvent("pre_Login", new() { ["step"] = "900006", ["ab_name"] = name });
        Settings.Set(name, version);
        Settings.Save();
        Log.Info($"下载资源:{url}\n下载到:{target}");
    }
}
