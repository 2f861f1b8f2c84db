namespace Keepfall.Game;

/// <summary>Deletes what earlier starts have cached.</summary>
public sealed partial class VLaunch
{
    public static void ClearConfig()
    {
        ConfigFile.ClearFile();
        Log.Info("清理配置文件缓存完成");
    }

    /// <summary>Deletes downloaded bundles. The program's own copies are used until they are downloaded again.</summary>
    public static void ClearAssetBundle()
    {
        DownLoad.Abort();
        DeleteFolder(ZAssetBundle.GetAssetBundlePath());
        foreach (var name in ZAssetBundle.AB_NAMES) Settings.Set(name, "");
        Settings.Save();
        Log.Info("清理AssetBundle缓存完成");
    }

    /// <summary>Deletes all stored settings, but not those of the installation.</summary>
    public static void ClearPlayerPrefs()
    {
        Settings.DeleteAll();
        Secrets.DeleteAll();
        Settings.Save();
        Log.Info("清理PlayerPrefs完成");
    }

    public static void ClearCacheImage()
    {
        ZResTool.checkLoadImageTimeOver = false;
        ZResTool.CheckLoadImageTimeOver(removeAll: true);
        Log.Info("清理缓存图片完成");
    }

    /// <summary>Deletes all caches and settings, and loads everything again.</summary>
    public void ClearAll()
    {
        ClearConfig();
        ClearAssetBundle();
        ClearPlayerPrefs();
        DeleteFolder(Path.Combine(Files.Data, "Replay"));
        iscomplete = 0;
        StartRoutine(IsCanUpData());
    }

    static void DeleteFolder(string folder)
    {
        if (Directory.Exists(folder)) Directory.Delete(folder, recursive: true);
    }
}
