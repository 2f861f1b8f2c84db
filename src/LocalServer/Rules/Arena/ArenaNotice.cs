namespace Keepfall.LocalServer;

/// <summary>The pushes "ArenaAction", which tell everybody in an arena what has changed there.</summary>
static class ArenaNotice
{
    /// <summary>Clients load the arena again. At the start of a fight those of the fighters don't.</summary>
    public static Hashtable Reload(int arena) => Of(arena, 1);

    public static Hashtable FightStarts(int arena) => Of(arena, 6);

    public static Hashtable FightEnds(int arena) => Of(arena, 7);

    public static Hashtable Bets(int arena, ArenaBets bets) => Of(arena, 2, ("masterbet", bets.On(master: true)), ("challengerbet", bets.On(master: false)));

    public static Hashtable Fighter(int arena, bool isMaster, ArenaFighter fighter) =>
        Of(arena, 4, ("type", isMaster ? 1 : 2), ("roleid", fighter.Hero), ("skinid", fighter.Skin));

    public static Hashtable Name(int arena, string name) => Of(arena, 5, ("arenaname", name));

    static Hashtable Of(int arena, int action, params ReadOnlySpan<(string Key, object Value)> more)
    {
        var notice = new Hashtable { ["arenaid"] = arena, ["action_id"] = action };
        foreach (var (key, value) in more) notice[key] = value;
        return notice;
    }
}
