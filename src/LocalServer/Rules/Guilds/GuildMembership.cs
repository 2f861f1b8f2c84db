namespace Keepfall.LocalServer;

[SavedAs("guild-membership")]
sealed class GuildMembership : PlayerRecord
{
    public int? GuildId { get; private set; }

    public Guild? Guild => GuildId is { } id ? Guild.Get(id) : null;

    /// <summary>The guilds that the player has asked to join.</summary>
    public HashSet<int> Applications { get; } = [];

    /// <summary>Lets the player in, or stores the application. Nobody reviews it yet.</summary>
    public void Apply(Guild guild)
    {
        var roster = Player.Realm.Shared<GuildRoster>(guild.Id).Players;
        Refuse.If(GuildId is not null, "你已经加入了公国");
        Refuse.If(guild.Admission == Admission.Closed, "该公国拒绝申请");
        Refuse.If(guild.Founders.Length + roster.Count >= Tables.Get("group_conf").Find("level", Guild.Level)!.Int("maxmember"), "该公国人数已满");
        if (guild.Admission == Admission.Reviewed)
        {
            Applications.Add(guild.Id);
            return;
        }
        GuildId = guild.Id;
        roster.Add(Player.Id);
        Applications.Clear();
    }
}
