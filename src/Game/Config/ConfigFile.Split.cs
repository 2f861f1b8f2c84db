using System.Collections;
using System.Security.Cryptography;

namespace Keepfall.Game;

/// <summary>Splits the main file: one part has the tables, each other part the definition of a unit or skill, which only fights load.</summary>
public static partial class ConfigFile
{
    public const string MAIN_FILE = "MainConfig";

    /// <summary>The bundle with the program's own copies: one folder has both files whole, the other has the main file split.</summary>
    public const string BUNDLE = "tables";
    public const string WHOLE_FOLDER = "whole";
    public const string SPLIT_FOLDER = "Configs";

    /// <summary>The tables with definitions in a column of their rows. Of two definitions with the same id, the later one is used.</summary>
    static readonly (string Table, string Column)[] definitions =
    [
        ("skilltemp", "at_info"),
        ("nfarrow", "ext_info"),
        ("nfbuff", "ext_info"),
        ("nfrangeitem", "ext_info"),
        ("nfservant", "ext_info"),
        ("nfstage", "ext_info"),
        ("roletemplate", "ext_info"),
        ("nfarrow_pve", "ext_info"),
        ("nfbuff_pve", "ext_info"),
        ("nfrangeitem_pve", "ext_info"),
        ("nfservant_pve", "ext_info"),
        ("nfstage_pve", "ext_info"),
    ];

    /// <summary>The folder of a downloaded main file's parts.</summary>
    public static string PATH => Path.Combine(Files.Data, SPLIT_FOLDER) + Path.DirectorySeparatorChar;

    /// <summary>Removes the definitions of units and skills from the main file and returns them by id. The tables stay in the file.</summary>
    public static Dictionary<string, object> TakeDefinitions(Hashtable data)
    {
        var taken = new Dictionary<string, object>();
        foreach (var (table, column) in definitions)
            foreach (var row in HashtableTool.ToList<Hashtable>(data[table]) ?? [])
            {
                if (row[column] is { } definition) taken[row.GetVal("id", "")] = definition;
                row.Remove(column);
            }
        return taken;
    }

    /// <summary>Encodes a value in the format of configuration files.</summary>
    public static byte[] ToBytes(object data)
    {
        using var writer = new QelStreamWriter(0, StringType.Point);
        return writer.ObjectToBytes(data);
    }

    /// <summary>Whether no part has changed since it was written.</summary>
    public static bool CheckAllFile() => Directory.Exists(PATH) && Directory.GetFiles(PATH).All(CheckFile);

    public static bool CheckFile(string path)
    {
        var (noted, now) = (Settings.Text(NoteKey(path)), HashOf(path));
        if (noted.Length > 0 && noted == now) return true;
        var reason = noted.Length == 0 ? "hash IsNullOrEmpty" : now.Length == 0 ? "!fileInfo.Exists" : $"noted:{noted}\nnow:{now}";
        Log.Error($"检测到配置文件被修改,已将数据上传到备案服务器:{path}\n{reason}");
        return false;
    }

    /// <summary>Stores the hash of a part. Path and time are left out, because copying the player's folder changes them.</summary>
    public static void SetFileInfo(string path) => Settings.Set(NoteKey(path), HashOf(path));

    /// <summary>Writes the parts on a background thread and leaves the tables in the load. The version is stored after all parts.</summary>
    static IEnumerator SpliteConfigTask(ConfigLoad load, string version)
    {
        load.State.msg = "拆分配置文件";
        var written = 0;
        var parts = TakeDefinitions(load.Data!);
        parts[MAIN_FILE] = load.Data!;
        var busy = Background.Begin();
        var work = QelTaskRunner.StartThread(() =>
        {
            using var writing = busy;
            // The names are ids of the server's rows.
            var files = parts.ToDictionary(part => Files.In(PATH, part.Key), part => part.Value);
            if (Directory.Exists(PATH)) Directory.Delete(PATH, recursive: true);
            Directory.CreateDirectory(PATH);
            foreach (var (file, part) in files)
            {
                var bytes = ToBytes(part);
                Files.Charge(bytes.Length);
                File.WriteAllBytes(file, bytes);
                SetFileInfo(file);
                written++;
            }
        });
        while (!work.IsCompleted)
        {
            load.State.progress = (float)written / parts.Count;
            load.State.msg = $"解压文件({written}/{parts.Count})";
            yield return null;
        }
        if (!work.IsCompletedSuccessfully)
        {
            load.Data = null;
            yield break;
        }
        Settings.Set(CONFIG_VERSION_KEY3, version);
        Settings.Save();
    }

    /// <summary>Whether the parts are of this version or newer. If one was tampered with, the cached whole files are dropped too.</summary>
    static bool SplitServes(string version)
    {
        if (VLaunch.CheckVersion(version, Settings.Text(CONFIG_VERSION_KEY3)) == 1 || !File.Exists(PATH + MAIN_FILE)) return false;
        if (CheckAllFile()) return true;
        tables.Forget();
        parameters.Forget();
        return false;
    }

    static string NoteKey(string path) => $"{SPLIT_FOLDER}/{Path.GetFileName(path)}";

    static string HashOf(string path) => Files.ReadKept(path) is { } bytes ? Convert.ToHexString(SHA256.HashData(bytes), 0, 8) : "";
}
