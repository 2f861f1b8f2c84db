namespace Keepfall.LocalServer;

/// <summary>A duel that both sides have agreed on. It changes no points, streaks or counters, and leaves only a record.</summary>
/// <param name="coins">For playing it to the end, whatever the outcome.</param>
sealed class FriendlyDuel(int coins = 0) : RoomKind(GamePara.FIGHT_TYPE_FPVSFP)
{
    public override string RoomType => "invite";

    public override DuelPay? Pay(Player player, Outcome outcome, Seat seat, Seat opponent)
    {
        if (coins == 0 || seat.HasLeft) return null;
        player.Inventory.Grant(ItemId.Coin, coins);
        // Clients don't load the player's record again after such a duel.
        player.Push("RefreshCoin", player.Inventory.Count(ItemId.Coin));
        return new(null, coins, 0, 0, 0);
    }
}
