namespace Keepfall.LocalServer;

/// <summary>A duel for points, with an opponent that the matchmaker has found.</summary>
sealed class LadderDuel() : RoomKind(GamePara.FIGHT_TYPE_1V1)
{
    public override DuelPay Pay(Player player, Outcome outcome, Seat seat, Seat opponent)
    {
        var isStrong = opponent.Strength - seat.Strength >= Tables.Parameters.Int("pipei_qiangzhe");
        var pay = DuelPay.Settle(player, outcome, isStrong, seat.HasLeft, seat.SkillCoins);
        if (!seat.HasLeft) seat.Deeds.Count(player, outcome, seat.StarsLost);
        if (outcome == Outcome.Win) player.Get<GuildMembership>().Guild?.Add(GuildGoal.Wins);
        if (outcome == Outcome.Win && opponent.IsResident) player.Get<Challenges>().Beaten.Add(opponent.Id);
        return pay;
    }
}
