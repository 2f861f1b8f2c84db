namespace Keepfall.LocalServer;

/// <summary>The fight for an arena. Everybody has the zone's levels; it changes no standing, and the winner gets a duel's chest.</summary>
sealed class ArenaDuel(Arena arena, bool masterIsLeft) : RoomKind(GamePara.FIGHT_TYPE_ARENA_WAR)
{
    public override object ReturnTo => arena.Address;

    public override DuelPay? Pay(Player player, Outcome outcome, Seat seat, Seat opponent)
    {
        if (seat.HasLeft) return null;
        seat.Deeds.Count(player, outcome, seat.StarsLost);
        return DuelPay.ChestOnly(player, outcome);
    }

    public override void Ended(Realm realm, Outcome? ofLeft) =>
        arena.Decide(realm, ofLeft is null ? null : ofLeft == Outcome.Draw || ofLeft == Outcome.Win == masterIsLeft);

    public override void WatchedToTheEnd(Realm realm) => arena.TellOfBets(realm);
}
