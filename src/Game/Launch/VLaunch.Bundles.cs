/*
 * Brings the bundles up to date once the offers have been read. LoadTask chooses a source for each
 * name in AB_NAMES, asks the player once if some must come from the server, then walks the names
 * in order and waits for Download on each missing one. Download ends only when a file has passed
 * its check, so LoadTask can't set iscomplete before that. The outcome stays in IN_STREAMING and,
 * for downloads, as version and hash in Settings.
 */
using System.Collections;

namespace Keepfall.Game;

/// <summary>Downloads bundles that are newer on the content server.</summary>
public sealed partial class VLaunch
{
    /// <summary>Seconds without progress after which a download is restarted.</summary>
    const float LongestPause = 5;

    /// <summary>Failed attempts before the player is asked whether to retry.</summary>
    const int Attempts = 3;

    /// <summary>Reads versions by bundle from a text such as ui,1.0.5|sounds,1.0.4. "default" applies to bundles without an entry.</summary>
    public static Dictionary<string, string> BundleVersions(string text) =>
        BundleOffer.Read(text).ToDictionary(offer => offer.Key, offer => offer.Value.Version);

    /// <summary>Chooses the copy of each bundle, and downloads those that are missing.</summary>
    IEnumerator LoadTask(Dictionary<string, BundleOffer> offers)
    {
        var choosing = Background.Run(() => ZAssetBundle.AB_NAMES.ToDictionary(name => name, name => Offer(name).Choose(name)));
        yield return choosing;
        var sources = choosing.Result;
        string[] missing = [.. ZAssetBundle.AB_NAMES.Where(name => sources[name] == BundleSource.Server)];
        Log.Info("==============LoadTask:" + (missing.Length > 0));
        // TakeVersions may have opened a notice, so the question waits until that is closed.
        if (missing.Length > 0)
        {
            while (World.Find<NoticeDialog>() is not null) yield return null;
            yield return Ask("检测到版本更新，是否下载资源包", "下载");
        }
        while (LoginWidget.instance is null) yield return null;
        LoginWidget.instance.ActiveProgress();
        for (var i = 0; i < ZAssetBundle.AB_NAMES.Length; i++)
        {
            var name = ZAssetBundle.AB_NAMES[i];
            if (missing.Contains(name)) yield return Download(name, Offer(name), i + 1);
            // Only the source Program gives true, so a bundle that was just downloaded gets false.
            ZAssetBundle.IN_STREAMING[name] = sources[name] == BundleSource.Program;
            LoginWidget.instance?.Progress(1, $"正在检查资源({i + 1}/{ZAssetBundle.AB_NAMES.Length}) ");
        }
        Settings.Save();
        if (ZAssetBundle.IN_STREAMING.ContainsValue(false)) ZAssetBundle.current?.Renew();
        if (isDebug) Log.Info("ZAssetBundle.IN_STREAMING:" + HashtableTool.ToJson(ZAssetBundle.IN_STREAMING, 0));
        iscomplete = 1;
        LoginWidget.instance?.UnActiveProgress();

        // Without an own or default entry, a bundle counts as offered in the program's version.
        BundleOffer Offer(string name) => offers.GetValueOrDefault(name) ?? offers.GetValueOrDefault("default") ?? new(Device.Version);
    }

    IEnumerator Download(string name, BundleOffer offer, int number)
    {
        ZLog.LogEvent("pre_Login", new() { ["step"] = "900005", ["ab_name"] = name });
        var url = $"{OVD_DateBase.CDN_PATH}{MainServer.instance?.server}/Android{offer.Version}/{name}";
        var target = ZAssetBundle.GetAssetBundlePath() + name;
        string? hash = null;
        for (var attempt = 1; ; attempt++)
        {
            DownLoad.Abort();
            // The check also keeps the hash for the settings below. If the offer has none, the
            // hash is compared with itself, so any file that yields one passes.
            var load = DownLoad.StartLoad(url, target, this, 0, file => (hash = ZAssetBundle.HashOf(file)) is not null && hash == (offer.Hash ?? hash));
            var (progress, pause) = (0f, 0f);
            // The pause grows only while progress stands still, and any change resets it: a
            // download that moves every 4 seconds never times out.
            while (!load.isDone && pause <= LongestPause)
            {
                yield return null;
                LoginWidget.instance?.Progress(load.progress, $"正在下载资源({number}/{ZAssetBundle.AB_NAMES.Length}) {load.msg}");
                // Once all is here, only this machine is at work: it checks the file.
                pause = load.progress == progress && progress < 1 ? pause + Time.UnscaledDelta : 0;
                progress = load.progress;
            }
            if (load.isDone && load.msg is null) break;
            var error = load.isDone ? load.msg : "网络超时";
            Log.Error($"加载{url}错误:{error}");
            // Failures 1 and 2 are retried at once; 3, 6 and 9 wait for the player.
            if (attempt % Attempts == 0) yield return Ask($"下载失败,请稍后重试\n{error}", "重试");
        }
        ZLog.LogEvent("pre_Login", new() { ["step"] = "900006", ["ab_name"] = name });
        // Stored only after success, so that a failed attempt isn't recorded as this version.
        Settings.Set(name, offer.Version);
        Settings.Set(BundleOffer.HashKey(name), hash!);
        Settings.Save();
        Log.Info($"下载资源:{url}\n下载到:{target}");
    }
}
