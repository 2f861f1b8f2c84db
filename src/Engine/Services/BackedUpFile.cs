namespace Keepfall.Engine;

/// <summary>A small file that must not be lost. A damaged one is set aside, its backup takes its place, and the player is told.</summary>
/// <param name="title">The file's name in messages to the player.</param>
/// <param name="ownerOnly">For secrets; see <see cref="Files.WriteWhole"/>.</param>
public sealed class BackedUpFile(string path, string title, bool ownerOnly = false)
{
    string Backup => path + ".backup";

    /// <summary>Null when there is no such file yet, or neither copy can be read.</summary>
    /// <param name="parse">Gives null for damaged content.</param>
    public T? Read<T>(Func<byte[], T?> parse) where T : class
    {
        var exists = File.Exists(path);
        if (exists && parse(File.ReadAllBytes(path)) is { } value) return value;
        var what = exists ? $"{title}已损坏，原文件保留为 {Path.GetFileName(Files.SetAside(path))}。" : $"{title}不见了。";
        if (Files.ReadKept(Backup) is { } bytes)
        {
            if (parse(bytes) is { } restored)
            {
                Files.Keep(path, bytes, ownerOnly);
                PlayerFolder.Tell(what + "已从备份恢复。");
                return restored;
            }
            Files.SetAside(Backup);
        }
        if (exists) PlayerFolder.Tell(what + "没有可用的备份，已重新建立。");
        return null;
    }

    public bool Write(byte[] bytes) => Files.Keep(path, bytes, ownerOnly) && Files.Keep(Backup, bytes, ownerOnly);
}
