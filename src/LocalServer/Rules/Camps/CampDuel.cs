namespace Keepfall.LocalServer;

/// <summary>A duel between the two camps. It brings points of the round and counts for tasks, but changes no standing and has no prizes of its own.</summary>
/// <param name="tickets">What each player has paid, by id.</param>
sealed class CampDuel(Dictionary<int, int> tickets) : RoomKind(GamePara.FIGHT_TYPE_1V1)
{
    public override DuelPay? Pay(Player player, Outcome outcome, Seat seat, Seat opponent)
    {
        if (seat.HasLeft) return null;
        player.Get<Camps>().Score(outcome, tickets[player.Id], seat.Cards);
        seat.Deeds.Count(player, outcome, seat.StarsLost);
        return null;
    }

    /// <summary>A void duel costs nothing.</summary>
    public override void Ended(Realm realm, Outcome? ofLeft)
    {
        if (ofLeft is not null) return;
        foreach (var (id, ticket) in tickets) realm.GetPlayer(id).Inventory.Grant(ticket, 1);
    }
}
