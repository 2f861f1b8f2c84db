using System.Collections;
using System.Security.Cryptography;

namespace Keepfall.Game;

/// <summary>The main file in parts: one with the tables, and one for each definition of a unit or skill, which only fights need.</summary>
public static partial class ConfigFile
{
    public const string MAIN_FILE = "MainConfig";

    /// <summary>The bundle with the copies that came with the program: in one folder the whole files, in the other the main one split.</summary>
    public const string BUNDLE = "tables";
    public const string WHOLE_FOLDER = "whole";
    public const string SPLIT_FOLDER = "Configs";

    /// <summary>The tables whose rows have definitions, each with the column that holds them. Of two with the same id the later one counts.</summary>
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

    /// <summary>Takes the definitions of units and skills out of the main file, by their ids. What is left is all that the table store needs.</summary>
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

    /// <summary>A value as all configuration files hold it.</summary>
    public static byte[] ToBytes(object data)
    {
        using var writer = new QelStreamWriter(0, StringType.Point);
        return writer.ObjectToBytes(data);
    }

    /// <summary>Whether every part is as it was written.</summary>
    public static bool CheckAllFile() => Directory.Exists(PATH) && Directory.GetFiles(PATH).All(CheckFile);

    public static bool CheckFile(string path)
    {
        var (noted, now) = (Settings.Text(NoteKey(path)), HashOf(path));
        if (noted.Length > 0 && noted == now) return true;
        var reason = noted.Length == 0 ? "hash IsNullOrEmpty" : now.Length == 0 ? "!fileInfo.Exists" : $"noted:{noted}\nnow:{now}";
        Log.Error($"检测到配置文件被修改,已将数据上传到备案服务器:{path}\n{reason}");
        return false;
    }

    /// <summary>Notes what a part holds. Neither its place nor its time counts: both change when the folder is copied.</summary>
    public static void SetFileInfo(string path) => Settings.Set(NoteKey(path), HashOf(path));

    /// <summary>Writes the parts on a thread of its own and leaves the tables in the load. The version is noted once all are there.</summary>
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
            if (Directory.Exists(PATH)) Directory.Delete(PATH, recursive: true);
            Directory.CreateDirectory(PATH);
            foreach (var (name, part) in parts)
            {
                File.WriteAllBytes(PATH + name, ToBytes(part));
                SetFileInfo(PATH + name);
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

    /// <summary>Whether the parts are of this version or newer. When somebody changed one, nothing that was kept is trusted any more.</summary>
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
