namespace Keepfall.LocalServer;

[SavedAs("visits")]
public sealed class Visits : PlayerRecord
{
    /// <summary>The player has entered the game server before.</summary>
    public bool Registered { get; set; }

    /// <summary>To about a minute.</summary>
    public DateTimeOffset LastSeen { get; set; }

    /// <summary>The reward for binding a phone was paid.</summary>
    public bool PhoneRewarded { get; set; }
}
