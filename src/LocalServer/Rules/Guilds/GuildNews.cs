namespace Keepfall.LocalServer;

/// <summary>A line of the guild's chat about a member who joined or left.</summary>
sealed record GuildNews(DateTimeOffset Time, int Member, string Name, string What)
{
    public const string Joined = "加入了公国", Left = "已离开公国";
}
