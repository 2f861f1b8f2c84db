using System.Security.Cryptography;

namespace Keepfall.Game;

/// <summary>
/// The bundles with all art, sounds and templates. Each is read from the program's own copy or from a newer one that was downloaded.
/// </summary>
public sealed class ZAssetBundle : QelSingleton<ZAssetBundle>
{
    const string SUB_PATH = "Android";

    /// <summary>All bundles, in the order in which they are checked.</summary>
    public static readonly string[] AB_NAMES =
    [
        "_shaders", "_fonts", "_materials", "_particaltexture", "_modeltexture", "_skeletonasset", "_uitexture",
        "add_ab", "createanima", "dialog", "feffects", "fightmap", "fightroles", "fnmodles", "fsounds", "hpslider", "imageatlas",
        "openboxskeleton", "sounds", "ui", "uiheroskeleton", "uibossskeleton", "uieffects", "expression", "bossfight", "newpve", "pvestory",
        "Android",
    ];

    /// <summary>By bundle, whether the program's own copy is read. Bundles without an entry count as true.</summary>
    public static readonly Dictionary<string, bool> IN_STREAMING = [];

    /// <summary>Logs the path of each opened bundle.</summary>
    public bool isDebug;

    MyLoadAsync? urls;

    /// <summary>The folder of downloaded bundles, with a slash at the end.</summary>
    public static string GetAssetBundlePath() => $"{Files.Data}/{SUB_PATH}/";

    /// <summary>The path of the copy of a bundle that is read.</summary>
    /// <param name="needFile">Returns a URL that begins with file://.</param>
    public static string GetPath(string name, bool needFile)
    {
        var path = IN_STREAMING.GetValueOrDefault(name, true) ? Path.Combine(Files.Program, name) : GetAssetBundlePath() + name;
        return needFile && !path.Contains("file://") ? "file://" + path : path;
    }

    public static string GetVideoPath(string foldName, string itemName) => Path.Combine(Files.Program, "video", foldName, itemName + ".mp4");

    /// <summary>
    /// The hash of a bundle file, or null if there is no valid bundle. The header isn't hashed, because its fingerprint differs between
    /// builds with the same content.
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

    /// <summary>Not available: the content build publishes bundles, not the game.</summary>
    public static void UpLoadAB() => ZUITool.instance?.ShowMessage("功能未开启");

    /// <summary>Opens all bundles. Loading screens wait for this before they show any art.</summary>
    public MyLoadAsync CreateABUrls()
    {
        if (urls is not null) return urls;
        foreach (var name in AB_NAMES) Open(name);
        // What reads fonts trusts them, and could be led anywhere in memory. The program's own are open already.
        if (Web.Only is null) Fonts.Open();
        return urls = new MyLoadAsync { progress = 1, isDone = true };
    }

    /// <summary>Makes the next loading screen open all bundles again, after a download.</summary>
    public void Renew() => urls = null;

    /// <summary>Loads an asset, or a component of a template's object. Throws if it is missing, unless <paramref name="canNull"/> is set.</summary>
    public T? GetAsset<T>(string assetBundleName, string folderName, string? name, bool canNull) where T : class
    {
        if (Assets.Load<T>(assetBundleName, folderName, name, canNull: true) is { } asset) return asset;
        return canNull ? null : throw new AssetException(WhyMissing(assetBundleName, folderName, name));
    }

    /// <summary>1 stands for a missing folder and 2 for a missing name, each with what there is instead.</summary>
    static string WhyMissing(string bundle, string folder, string? name)
    {
        var path = $"{bundle}/{folder}/{name}";
        if (Assets.Opened.FirstOrDefault(opened => opened.Name == bundle) is not { } there) return $"不存在的资源:{path}";
        return there.Names(folder).Any()
            ? $"不存在的资源2:{path}\n{string.Join(' ', there.Names(folder))}"
            : $"不存在的资源1:{path}\n{string.Join(' ', there.Folders)}";
    }

    /// <summary>Opens a bundle if it exists. If a downloaded copy is damaged, opens the program's own; the next start downloads it again.</summary>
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
