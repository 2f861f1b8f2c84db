namespace Keepfall.LocalServer;

/// <summary>What a player shows to others. What could be shown is in the inventory.</summary>
[SavedAs("profile")]
public sealed class Profile : PlayerRecord
{
    public const int FirstHead = 3002, FirstFrame = 4001, FirstTitle = 5001;

    public int Head { get; set; } = FirstHead;

    public int Frame { get; set; } = FirstFrame;

    public int Title { get; set; } = FirstTitle;

    /// <summary>The region that the player has chosen, a row of "ranking_list_location"; 0 for none.</summary>
    public int Location { get; set; }

    public string LocationName => Tables.Get("ranking_list_location").Find(Location)?.Text("name") ?? "";

    // What others may do. Each can be switched off in the settings.
    public bool TakesRequests { get; set; } = true;
    public bool TakesFights { get; set; } = true;
    public bool IsOpen { get; set; } = true;
}
