namespace Keepfall.LocalServer;

/// <summary>The players who have joined a guild; shared, by the guild's id.</summary>
[SavedAs("guild-roster")]
sealed class GuildRoster
{
    public List<int> Players { get; } = [];
}
