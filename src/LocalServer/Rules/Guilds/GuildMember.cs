namespace Keepfall.LocalServer;

/// <summary>A player or a resident in a guild.</summary>
sealed class GuildMember
{
    public int Id { get; init; }

    public GuildPosition Position { get; set; }

    public DateTimeOffset Joined { get; init; }

    /// <summary>The last day on which a resident gave a fragment.</summary>
    public DateOnly LastGift { get; set; }

    public bool IsResident => Resident.Find(Id) is not null;
}
