namespace Keepfall.Game;

/// <summary>One of the two configuration files, with its cached copy.</summary>
/// <param name="Name">The file's name; on the content server the version follows it.</param>
/// <param name="VersionKey">The setting that holds the version of the cached copy.</param>
/// <param name="Message">What the loading screen says.</param>
/// <param name="Table">A table that every valid file has.</param>
sealed record ConfigKind(string Name, string VersionKey, string Message, string Table)
{
    public string Path => System.IO.Path.Combine(Files.Data, Name + ".vyr");

    /// <summary>Whether the cached copy is of this version or newer.</summary>
    public bool Serves(string version) => VLaunch.CheckVersion(version, Settings.Text(VersionKey)) != 1 && File.Exists(Path);

    /// <summary>Caches a file. Its version is stored last, when the whole file is on the disk.</summary>
    public void Keep(byte[] bytes, string version)
    {
        if (!Files.Keep(Path, bytes)) return;
        Settings.Set(VersionKey, version);
        Settings.Save();
    }

    public void Forget()
    {
        Settings.Set(VersionKey, "");
        Settings.Save();
        if (!File.Exists(Path)) return;
        File.Delete(Path);
        Log.Info("删除:" + Path);
    }
}
