using System.Text;

namespace Keepfall.Game;

/// <summary>
/// A trace of the running fight for developers: lines in memory, grouped under keys. While <see cref="Tracing"/> is on, trees write their checks and
/// changes of node, and units their hits and contacts.
/// </summary>
public static class FightLog
{
    public static readonly Dictionary<string, List<string>> logs = [];

    /// <summary>Takes effect at once, also for trees that are running.</summary>
    public static bool Tracing
    {
        get;
        set
        {
            field = value;
            foreach (var record in NFUnit.AllRecords)
                if (record.unit.Live() is { } unit) unit.actionTrees.ForEach(static tree => tree.AdoptTrace());
        }
    }

    public static void Clear() => logs.Clear();

    /// <summary>Writes the log to a file in the player's folder, a block for each key.</summary>
    public static void ShowConsole() => Save(string.Join('\n', logs.SelectMany(static log => (string[])[log.Key, .. log.Value, ""])));

    /// <summary>Writes a text to a new file in the player's folder, and returns its path.</summary>
    public static string Save(string text)
    {
        var path = Path.Combine(Files.Data, "FightLog", $"{DateTime.Now:HH-mm-ss}.log");
        if (Files.Keep(path, Encoding.UTF8.GetBytes(text))) Engine.Log.Info("保存路径:" + path);
        return path;
    }

    public static string GetNameByTemplateId(string id) => GamePara.GetNFConfig(NFAssetType.Unit, id, canNull: true) is not { } row ? "未知:" + id
        : row.GetVal("name", "") is { Length: > 0 } name ? name : id;

    public static void Log(string key, string val)
    {
        if (!logs.TryGetValue(key, out var lines)) logs[key] = lines = [];
        lines.Add(val);
    }
}
