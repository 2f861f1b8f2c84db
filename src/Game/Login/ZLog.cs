namespace Keepfall.Game;

/// <summary>What analytics is told. Whoever sends it on subscribes; a failure there never disturbs the game.</summary>
public static class ZLog
{
    public static event Action<string, IReadOnlyDictionary<string, object>>? Event;

    /// <summary>Told with every event.</summary>
    public static Dictionary<string, object> Common { get; } = [];

    /// <summary>How analytics tells this installation from others.</summary>
    public static string DistinctId => Device.Id;

    public static void LogEvent(string eventName, Dictionary<string, object>? properties = null)
    {
        try
        {
            if (Event is not { } tell) return;
            var all = new Dictionary<string, object>(Common);
            foreach (var (name, value) in properties ?? []) all[name] = value;
            tell(eventName.Replace('/', '_'), all);
        }
        catch (Exception e)
        {
            Log.Error($"{eventName} 日志出错:{e}");
        }
    }

    /// <summary>Names the account that all further events belong to.</summary>
    public static void Login(string userId) => LogEvent("login_account", new() { ["userId"] = userId });
}
