namespace Keepfall.LocalServer;

/// <summary>A duel for points, with an opponent that the matchmaker has found.</summary>
/// <param name="isLesson">The player, against a resident, still learns to fight, and does so from the guide's castle.</param>
sealed class LadderDuel(bool isLesson = false) : RoomKind(GamePara.FIGHT_TYPE_1V1)
{
    const int LessonsBelow = 500;

    public static bool IsLessonFor(Player player) =>
        player.Get<Standing>().BestPoints < LessonsBelow && !player.Get<Guides>().IsDone(Guides.Castle) && !player.Get<Castles>().HasBuilt;

    public override void Complete(Hashtable setup)
    {
        if (!isLesson) return;
        var castle = (Hashtable)setup["castleL"]!;
        castle["test_com"] = Tables.Parameters.Text("guide_castle");
        ((List<string>)setup["units"]!).AddRange(["YP_Stage301", "YP_Stage501"]);
        ((Hashtable)setup["otherData"]!)[NFMap.BattlementKey] = true;
    }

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
