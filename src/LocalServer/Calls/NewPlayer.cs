using System.Collections;

namespace Keepfall.LocalServer;

/// <summary>What there is to tell about a player who has just begun: no friends, no fights, nothing bought.</summary>
static class NewPlayer
{
    /// <summary>All stamina, and nothing explored.</summary>
    public static object? Exploration(Session session, object?[] arguments) =>
        new Hashtable { ["tili"] = GamePara.maxPVEStamina, ["left_time"] = 0, ["unlock_num"] = 0f, ["map_id"] = 1, ["start_hold_on_time"] = 0L };

    public static object? Empty(Session session, object?[] arguments) => Array.Empty<object?>();

    public static object? None(Session session, object?[] arguments) => null;
}
