using System.Security.Cryptography;

namespace Keepfall.Game;

/// <summary>
/// The bundles with all art, sounds and templates. Each is read either from the copy that came with the program or from a
/// newer one that was downloaded.
/// </summary>
public sealed class ZAssetBundle : QelSingleton<ZAssetBundle>
{
    const string SUB_PATH = "Android";

    /// <summary>In the order in which they are checked.</summary>
    public static readonly string[] AB_NAMES =
    [
        "_shaders", "_fonts", "_materials", "_particaltexture", "_modeltexture", "_skeletonasset", "_uitexture",
        "add_ab", "createanima", "dialog", "feffects", "fightmap", "fightroles", "fnmodles", "fsounds", "hpslider", "imageatlas",
        "openboxskeleton", "sounds", "ui", "uiheroskeleton", "uibossskeleton", "uieffects", "expression", "bossfight", "newpve", "pvestory",
        "Android",
    ];

    /// <summary>Whether the program's own copy is read; so it is where nothing else is said.</summary>
    public static readonly Dictionary<string, bool> IN_STREAMING = [];

    /// <summary>Notes in the log where each bundle is read from.</summary>
    public bool isDebug;

    MyLoadAsync? urls;

    /// <summary>Where the downloaded bundles lie; it ends in a slash.</summary>
    public static string GetAssetBundlePath() => $"{Files.Data}/{SUB_PATH}/";

    /// <summary>Where a bundle is read from, with <paramref name="needFile"/> as a file address.</summary>
    public static string GetPath(string name, bool needFile)
    {
        var path = IN_STREAMING.GetValueOrDefault(name, true) ? Path.Combine(Files.Program, name) : GetAssetBundlePath() + name;
        return needFile && !path.Contains("file://") ? "file://" + path : path;
    }

    public static string GetVideoPath(string foldName, string itemName) => Path.Combine(Files.Program, "video", foldName, itemName + ".mp4");

    /// <summary>
    /// The hash of a bundle file, or null when it is missing or no bundle. The header is left out: another builder writes another
    /// fingerprint there and mostly the same bytes after it.
    /// </summary>
    public static string? HashOf(string path)
    {
        try
        {
            new AssetBundle(path).Dispose();
            using var file = File.OpenRead(path);
            file.Position = AssetBundle.HeaderLength;
            return Convert.ToHexString(SHA256.HashData(file));
        }
        catch (Exception e) when (e is AssetException or IOException or UnauthorizedAccessException)
        {
            return null;
        }
    }

    /// <summary>Bundles are published by the content build, not from a device.</summary>
    public static void UpLoadAB() => ZUITool.instance?.ShowMessage("功能未开启");

    /// <summary>Opens all bundles. Loading screens wait for it before they show any art.</summary>
    public MyLoadAsync CreateABUrls()
    {
        if (urls is not null) return urls;
        foreach (var name in AB_NAMES) Open(name);
        Fonts.Open();
        return urls = new MyLoadAsync { progress = 1, isDone = true };
    }

    /// <summary>There are new bundles: the next loading screen opens them.</summary>
    public void Renew() => urls = null;

    /// <summary>An asset, or a component of a template's object. A missing one is an error, or nothing with <paramref name="canNull"/>.</summary>
    public T? GetAsset<T>(string assetBundleName, string folderName, string? name, bool canNull) where T : class
    {
        if (Assets.Load<T>(assetBundleName, folderName, name, canNull: true) is { } asset) return asset;
        return canNull ? null : throw new AssetException($"不存在的资源:{assetBundleName}/{folderName}/{name}");
    }

    /// <summary>Opens a bundle, if there is one. In place of a downloaded copy that is broken, the program's own serves until the next start has fetched a new one.</summary>
    void Open(string name)
    {
        var path = GetPath(name, needFile: false);
        if (!File.Exists(path)) return;
        try
        {
            if (isDebug) Log.Info("预加载:" + path);
            Assets.Open(path);
        }
        catch (AssetException e)
        {
            Log.Error(e.Message);
            if (IN_STREAMING.GetValueOrDefault(name, true)) return;
            Settings.Set(name, "");
            Settings.Save();
            IN_STREAMING[name] = true;
            Open(name);
        }
    }
}
