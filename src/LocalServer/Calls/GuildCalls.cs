/*
 * Shows the guilds of the fixed list Guild.All and lets players join them. The public calls take
 * the session and raw arguments; Find turns the arguments into a guild and Describe builds the
 * answer. Membership is kept only in the players' own records, so Members puts a guild together
 * from its founders and a search through all accounts. ApplyJoinUnion alone writes to the record,
 * and saves the session afterwards.
 */
using System.Collections;

namespace Keepfall.LocalServer;

/// <summary>Looking at guilds and joining them.</summary>
static class GuildCalls
{
    /// <summary>
    /// Refused is the code of each refusal here. Level is the level shown for all guilds and also
    /// picks the row with the member limit. Leader and Member go out as position.
    /// </summary>
    const int Refused = 1, Level = 1, Leader = 0, Member = 2;

    /// <summary>Where a player's record keeps the guild he is in, and those he asked to take him.</summary>
    const string Joined = "guild_id", Applied = "guild_applies";

    /// <summary>The player's own guild, or null.</summary>
    public static object? GetUnionFormation(Session session, object?[] arguments) =>
        Array.Find(Guild.All, guild => guild.Id == GuildOf(session.Player!)) is { } own ? Describe(own, session) : null;

    public static object? GetCurrentUnionData(Session session, object?[] arguments) => Describe(Find(arguments), session);

    /// <summary>Lets the player in, or notes that he asks for it. Nobody is there to review what is asked.</summary>
    public static object? ApplyJoinUnion(Session session, object?[] arguments)
    {
        var (guild, record) = (Find(arguments), session.Player!.Record);
        // A player can be in one guild only; 0 means none.
        if (GuildOf(session.Player) != 0) throw new RefusedException(Refused, "你已经加入了公国");
        if (guild.Admission == Admission.Closed) throw new RefusedException(Refused, "该公国拒绝申请");
        // Founders count towards the limit too: with a maxmember of 20, a guild of 5 founders has
        // room for 15 players.
        if (Members(guild, session).Length >= HashtableTool.GetVal(GamePara.UNION_CONFIG?.GetValueOrDefault(Level), "maxmember", 0)) throw new RefusedException(Refused, "该公国人数已满");
        if (guild.Admission == Admission.AtOnce)
        {
            // Writing the id is all it takes to join, since Members searches the records for it.
            // The open applications are dropped because a member can no longer apply.
            record[Joined] = guild.Id;
            record.Remove(Applied);
        }
        else record[Applied] = new Hashtable(Applies(session.Player)) { [guild.Id] = true };
        // Reached only after a change, as each refusal throws earlier. Asking the same guild twice
        // keeps one entry, since its id is the key.
        session.Save();
        return null;
    }

    /// <summary>
    /// Anything but exactly one int is refused in the same way as an unknown id.
    /// </summary>
    static Guild Find(object?[] arguments) => arguments is [int id] && Array.Find(Guild.All, guild => guild.Id == id) is { } guild
        ? guild
        : throw new RefusedException(Refused, "没有这个公国");

    static int GuildOf(Player player) => HashtableTool.GetVal(player.Record, Joined, 0);

    /// <summary>
    /// The empty table for a player without applications is not put in his record, so adding to it
    /// alone would be lost; ApplyJoinUnion assigns a new table instead.
    /// </summary>
    static Hashtable Applies(Player player) => player.Record[Applied] as Hashtable ?? [];

    static Hashtable Describe(Guild guild, Session session)
    {
        var members = Members(guild, session);
        return new()
        {
            ["id"] = guild.Id,
            ["guild_id"] = guild.Id,
            ["name"] = guild.Name,
            ["icon"] = guild.Id.ToString(),
            ["level"] = Level,
            ["exp"] = 0,
            ["weiwang"] = members.Sum(member => (int)member["weiwang"]!),
            ["declaration"] = guild.Declaration,
            ["agree_type"] = (int)guild.Admission,
            ["applyinfo"] = Applies(session.Player!).ContainsKey(guild.Id),
            ["members"] = members,
        };
    }

    /// <summary>The founders, the first of whom leads, and the players who joined.</summary>
    static Hashtable[] Members(Guild guild, Session session) =>
    [
        .. guild.Founders.Select((founder, index) => Row(guild.Id * 100 + index, founder.Name, founder.Points, index == 0 ? Leader : Member, online: false)),
        .. session.Peers.Accounts.All.Where(player => GuildOf(player) == guild.Id).Select(player => Row(player.Id, HashtableTool.GetVal(player.Record, "name", ""),
            HashtableTool.GetVal(player.Record, "weiwang", 0), Member, session.Peers.IsOnline(player.Id))),
    ];

    /// <summary>
    /// A founder's id is the guild's id times 100 plus his index, so the second founder of guild 3
    /// is 301. Describe casts weiwang back to int, so it has to stay an int here.
    /// </summary>
    static Hashtable Row(int id, string name, int points, int position, bool online) =>
        new() { ["id"] = id, ["name"] = name, ["weiwang"] = points, ["position"] = position, ["is_online"] = online };
}
