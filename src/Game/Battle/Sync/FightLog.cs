namespace Keepfall.Game;

/// <summary>Lines about the running fight, kept in memory under a key each.</summary>
public static class FightLog
{
    public static readonly Dictionary<string, List<string>> logs = [];

    public static void Clear() => logs.Clear();

    // PENDING(relay): write the lines to the fight log's file.
    public static void ShowConsole() => Engine.Log.Info(string.Join('\n', logs.Select(static log => $"{log.Key}:{string.Concat(log.Value)}")));

    public static void Log(string key, string val)
    {
        if (!logs.TryGetValue(key, out var lines)) logs[key] = lines = [];
        lines.Add(val);
    }
}
