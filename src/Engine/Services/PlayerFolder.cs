using System.Collections.Concurrent;

namespace Keepfall.Engine;

/// <summary>The folder with the save, the settings and the log. It is locked while in use, so that two games can't overwrite each other's save.</summary>
public sealed class PlayerFolder : IDisposable
{
    const string JoinedFolder = "joined";

    /// <summary>As many as a dialog has room for.</summary>
    const int ServersNamed = 4;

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
        Open(path);
    }

    /// <summary>"Keepfall" in the user's local application data.</summary>
    public static string Default { get; } =
        Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify), "Keepfall");

    /// <summary>Messages about damaged or restored files, waiting to be shown to the player.</summary>
    public static ConcurrentQueue<string> Notices { get; } = [];

    /// <summary>The addresses of the servers that somebody has joined from a folder, the last first.</summary>
    public static string[] JoinedFrom(string path)
    {
        var joined = new DirectoryInfo(Path.Combine(path, JoinedFolder));
        if (!joined.Exists) return [];
        return
        [
            .. from folder in joined.GetDirectories()
               orderby folder.LastWriteTimeUtc descending
               let parts = folder.Name.Split(',')
               // Others were in the way of one that was renamed.
               where parts is [_, var port] && ushort.TryParse(port, out _)
               select string.Join(':', parts),
        ];
    }

    public static void Tell(string notice)
    {
        Log.Warning(notice);
        Notices.Enqueue(notice);
    }

    /// <summary>
    /// Moves all that the game reads and writes into a folder of this server's own, the account too. So nothing that one server is sent exists for
    /// another.
    /// </summary>
    /// <param name="server">A name that the server can't choose.</param>
    /// <param name="was">Its former name: that folder becomes this one. Null or unknown changes nothing.</param>
    /// <param name="deviceSettings">The settings that a new server's folder begins with.</param>
    public void Join(string server, string? was, IEnumerable<string> deviceSettings)
    {
        var home = Files.Data;
        var joined = Path.Combine(home, JoinedFolder);
        var folder = Files.In(joined, server);
        var former = was is null || was == server ? null : Files.In(joined, was);
        if (Directory.Exists(former))
        {
            if (Directory.Exists(folder))
                Directory.Move(folder, Enumerable.Range(1, int.MaxValue).Select(number => $"{folder}.{number}").First(static name => !Path.Exists(name)));
            Directory.Move(former, folder);
        }
        var device = deviceSettings.Where(Settings.Has).ToDictionary(static name => name, static name => Settings.Text(name));
        var isNew = !Directory.Exists(folder);
        if (isNew && JoinedFrom(home) is [_, ..] others)
            Tell($"你第一次来到这个服务器。如果这是朋友的服务器，只是换了地址，请关闭游戏，加上 --was 和旧地址再启动，就能找回你的角色。你去过：\n{string.Join('\n', others.Take(ServersNamed))}");
        Open(Directory.CreateDirectory(folder).FullName);
        Files.Home = home;
        if (!isNew) return;
        foreach (var (name, value) in device) Settings.Set(name, value);
        Settings.Save();
    }

    public void Dispose()
    {
        Files.Home = null;
        Settings.Close();
        Secrets.Open(null);
        log.Dispose();
        lockFile.Dispose();
    }

    static void Open(string path)
    {
        Files.Data = path;
        Settings.Open(Path.Combine(path, "settings.json"));
        Secrets.Open(Path.Combine(path, "secrets"));
    }

    sealed class FolderInUseException(string path) : IOException($"另一个 Keepfall 正在使用这个存档文件夹：\n{path}\n请先关闭它，或用 --data 选择别的文件夹。");
}
