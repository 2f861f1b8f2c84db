namespace Keepfall.Game;

/// <summary>A chest being opened, under the dialogs' canvas.</summary>
[Placeholder("chests")]
public sealed class BoxOpenWidget : AwardPanel
{
    /// <summary>Off, the next prizes don't have the player's data fetched anew: whoever opens the chest has done it.</summary>
    public static bool isFlushData = true;

    public List<Prize> prizes { get; private set; } = [];

    public int boxId { get; private set; }

    /// <summary>The chest held more than usual.</summary>
    public bool isUp { get; private set; }

    /// <param name="start">Where the chest comes from.</param>
    public void Open(List<Prize> prizes, int isUp, int boxId, UiRect? start) => (this.prizes, this.isUp, this.boxId) = (prizes, isUp == 1, boxId);
}
