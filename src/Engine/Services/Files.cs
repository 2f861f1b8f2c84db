namespace Keepfall.Engine;

/// <summary>The program's own files.</summary>
public static class Files
{
    /// <summary>The writable folder for caches, recordings and settings. Tests set their own.</summary>
    public static string Data { get; set; } = PlayerFolder.Default;

    /// <summary>The player's own folder while he is on a joined server, whose data lie in a folder of their own; otherwise null.</summary>
    public static string? Home { get; internal set; }

    /// <summary>The read-only content folder shipped with the program.</summary>
    public static string Program { get; set; } = Path.Combine(AppContext.BaseDirectory, "content");

    /// <summary>Suffix of a file that is still being written.</summary>
    public const string Part = ".part";

    /// <summary>In bytes: what a joined server may keep on this machine. All art and tables take a quarter.</summary>
    const long MostOfServer = 512 << 20;

    /// <summary>In bytes, what even an empty file takes.</summary>
    const int SmallestFile = 4096;

    static readonly Lock Counting = new();

    /// <summary>What the joined server's folder held when it was last measured, and all that was written since.</summary>
    static long kept = MostOfServer;

    /// <summary>The path of a file in a folder. Throws for a name that isn't a plain file name, since it could lead out of the folder.</summary>
    public static string In(string folder, string name) =>
        name is not ("" or "." or "..") && Path.GetFileName(name) == name && name.IndexOfAny(Path.GetInvalidFileNameChars()) < 0
            ? Path.Combine(folder, name)
            : throw new InvalidDataException($"'{name}' can't be the name of a file in {folder}");

    /// <summary>Call it before writing what a server has sent. <see cref="WriteWhole"/> does.</summary>
    /// <exception cref="IOException">A joined server has filled its folder.</exception>
    public static void Charge(long bytes)
    {
        if (Home is null) return;
        lock (Counting)
        {
            kept += bytes + SmallestFile;
            if (kept <= MostOfServer) return;
            kept = bytes + new DirectoryInfo(Data).EnumerateFiles("*", SearchOption.AllDirectories)
                .Where(static file => file.Extension != Part).Sum(static file => file.Length + SmallestFile);
            if (kept > MostOfServer) throw new IOException("这个服务器存在本机的文件太多了");
        }
    }

    /// <summary>Writes a file so that others see the old one or the new one, never a part.</summary>
    /// <param name="ownerOnly">Other users of the machine can't read it. On Windows the user's data folder sees to that.</param>
    public static void WriteWhole(string path, Action<Stream> write, bool ownerOnly = false)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(path))!);
        var part = $"{path}.{Guid.NewGuid():N}{Part}";
        var options = new FileStreamOptions { Mode = FileMode.Create, Access = FileAccess.ReadWrite };
        if (ownerOnly && !OperatingSystem.IsWindows()) options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
        try
        {
            using (var file = new FileStream(part, options))
                write(file);
            Charge(new FileInfo(part).Length);
            Replace(path, part);
        }
        finally
        {
            File.Delete(part);
        }
    }

    static void Replace(string path, string part)
    {
        try
        {
            File.Move(part, path, overwrite: true);
        }
        catch (Exception e) when (OperatingSystem.IsWindows() && e is (IOException or UnauthorizedAccessException) && File.Exists(path))
        {
            // Windows doesn't replace a file that somebody has open, but may rename it.
            var old = $"{path}.{Guid.NewGuid():N}{Part}";
            File.Move(path, old);
            try
            {
                File.Move(part, path);
            }
            catch
            {
                File.Move(old, path);
                throw;
            }
            File.Delete(old);
        }
    }

    /// <summary>Writes a file atomically. On failure it logs the error, leaves the old file and returns false.</summary>
    public static bool Keep(string path, byte[] bytes, bool ownerOnly = false)
    {
        try
        {
            WriteWhole(path, file => file.Write(bytes), ownerOnly);
            return true;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Error($"{path} can't be written: {e.Message}");
            return false;
        }
    }

    /// <summary>Locks a file until the stream is disposed or the process ends; null if it is locked already.</summary>
    public static FileStream? TryLock(string path)
    {
        try
        {
            return new FileStream(path, FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
        }
        // The codes of a sharing violation on Linux, macOS and Windows.
        catch (IOException e) when (e.HResult is 11 or 35 or unchecked((int)0x80070020))
        {
            return null;
        }
    }

    /// <summary>Renames a damaged file so that nothing overwrites it, and gives its new path.</summary>
    public static string SetAside(string path)
    {
        var aside = path + ".damaged";
        for (var number = 2; File.Exists(aside); number++) aside = $"{path}.damaged{number}";
        File.Move(path, aside);
        return aside;
    }

    /// <summary>The file's bytes; null if it is missing or unreadable.</summary>
    public static byte[]? ReadKept(string path)
    {
        try
        {
            return File.Exists(path) ? File.ReadAllBytes(path) : null;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Error($"{path} can't be read: {e.Message}");
            return null;
        }
    }
}
