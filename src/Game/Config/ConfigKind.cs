namespace Keepfall.Game;

/// <summary>One of the two configuration files, and the copy of it that is kept between starts.</summary>
/// <param name="Name">How the content server's file begins.</param>
/// <param name="VersionKey">The setting that holds the version of the kept copy.</param>
/// <param name="Message">What the loading screen says.</param>
/// <param name="Table">A table that the file must have.</param>
sealed record ConfigKind(string Name, string VersionKey, string Message, string Table)
{
    public string Path => System.IO.Path.Combine(Files.Data, Name + ".vyr");

    /// <summary>Whether the kept copy is of this version or newer.</summary>
    public bool Serves(string version) => VLaunch.CheckVersion(version, Settings.Text(VersionKey)) != 1 && File.Exists(Path);

    /// <summary>Keeps a file. Its version is noted once it is whole on the disk.</summary>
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
