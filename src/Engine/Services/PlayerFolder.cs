using System.Collections.Concurrent;

namespace Keepfall.Engine;

/// <summary>The folder with the save, the settings and the log. It is locked while in use, so that two games can't overwrite each other's save.</summary>
public sealed class PlayerFolder : IDisposable
{
    readonly FileStream lockFile;
    readonly LogFile log;

    /// <summary>Locks the folder, makes it <see cref="Files.Data"/> and opens its log and settings.</summary>
    /// <exception cref="IOException">It is in use or can't be written; the message is for the player.</exception>
    public PlayerFolder(string path)
    {
        try
        {
            Directory.CreateDirectory(path);
            lockFile = Files.TryLock(Path.Combine(path, "lock")) ?? throw new FolderInUseException(path);
            log = new LogFile(Path.Combine(path, "keepfall.log"));
        }
        catch (Exception e) when (e is IOException and not FolderInUseException or UnauthorizedAccessException)
        {
            lockFile?.Dispose();
            throw new IOException($"存档文件夹无法写入，进度无法保存：\n{path}\n请检查权限和磁盘空间，或用 --data 选择别的文件夹。\n{e.Message}", e);
        }
        Files.Data = path;
        Settings.Open(Path.Combine(path, "settings.json"));
        Secrets.Open(Path.Combine(path, "secrets"));
    }

    /// <summary>"Keepfall" in the user's local application data.</summary>
    public static string Default { get; } =
        Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify), "Keepfall");

    /// <summary>Messages about damaged or restored files, waiting to be shown to the player.</summary>
    public static ConcurrentQueue<string> Notices { get; } = [];

    public static void Tell(string notice)
    {
        Log.Warning(notice);
        Notices.Enqueue(notice);
    }

    public void Dispose()
    {
        Settings.Close();
        Secrets.Open(null);
        log.Dispose();
        lockFile.Dispose();
    }

    sealed class FolderInUseException(string path) : IOException($"另一个 Keepfall 正在使用这个存档文件夹：\n{path}\n请先关闭它，或用 --data 选择别的文件夹。");
}
