/*
 * Matches players of opposite camps, or a player with a resident of the other one, and takes
 * payment only in Begin.
 */
namespace Keepfall.LocalServer;

/// <summary>A search for somebody of the other camp, paid with a ticket.</summary>
sealed class CampSearch(Camp camp, int ticket) : DuelSearch("camp")
{
    public override bool Suits(Player player, Player other, DuelSearch others) => others is CampSearch { Camp: var theirs } && theirs != Camp;

    Camp Camp => camp;

    public override IEnumerable<Resident> Residents(Player player) =>
        CampResident.Of(CampRound.At(player.Now)).Where(each => each.Camp != camp).Select(static each => each.Resident);

    public override RoomKind Begin(Player player, Player? other, DuelSearch? others)
    {
        Dictionary<int, int> tickets = new() { [player.Id] = ticket };
        // Without a second search, as against a resident, only the player pays.
        if (others is CampSearch { Ticket: var theirs }) tickets[other!.Id] = theirs;
        foreach (var (id, paid) in tickets) player.Realm.GetPlayer(id).Inventory.Pay(paid, 1);
        // The duel scores by these tickets, and grants them back if it is void.
        return new CampDuel(tickets);
    }

    int Ticket => ticket;
}
