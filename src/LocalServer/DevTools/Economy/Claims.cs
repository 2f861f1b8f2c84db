/*
 * Lists the calls that would bring a player something right now, as errands, and makes none of
 * them itself. Waiting strings together one lazy list for each field of the game, and some of
 * these end early when a system is still locked. The errands hold for the moment of reading: once
 * some have been run, others may have become possible, so Career reads again in each of its
 * rounds.
 */
namespace Keepfall.LocalServer;

/// <summary>All that waits for a player: he only has to take it, or to open it with a key.</summary>
static class Claims
{
    /// <summary>What fills with time is emptied once an hour.</summary>
    static readonly long ripe = (long)TimeSpan.FromHours(1).TotalSeconds;

    /// <summary>
    /// The spread runs the iterators to their end here, so the list is complete before a caller's
    /// first errand changes the player.
    /// </summary>
    public static List<Errand> Waiting(Player me) => [.. OfTasks(me), .. OfRanks(me), .. OfFestival(me), .. OfTime(me), .. OfModes(me), .. OfGuild(me)];

    static IEnumerable<Errand> OfTasks(Player me)
    {
        var tasks = me.Get<Tasks>();
        // One errand goes out however many main tasks are done, since the call names no task.
        if (Done(tasks.Main).Any()) yield return new("GetTaskPrize");
        foreach (var task in Done(tasks.Daily)) yield return new("GetMissionAward", new List<int> { task.Id });
        foreach (var chest in DailyTasks.Chests.Where(chest => tasks.Daily.ChestStatus(chest) == TaskStatus.Done))
            yield return new("GetScorePrize", chest.Int("active_id"), 0);
        foreach (var task in Done(tasks.Achievements)) yield return new("GetAchievePrize", task.Id);
        foreach (var task in tasks.SevenDays.Pages.SelectMany(Done)) yield return new("GetSevenDayPrize", task.Id);
        foreach (var task in Done(tasks.Weekly)) yield return new("GetActiveAward", task.Id, 1);
        foreach (var task in Done(tasks.Lottery)) yield return new("GetKuiLeiShiTasksPrize", task.Id);
        foreach (var list in new[] { tasks.PassDaily, tasks.PassWeekly })
            foreach (var task in Done(list)) yield return new("GetWarmakeTasksPrize", task.Id, list.Type);

        static IEnumerable<TaskRow> Done(TaskList list) => list.Rows.Where(task => list.Status(task) == TaskStatus.Done);
    }

    static IEnumerable<Errand> OfRanks(Player me)
    {
        var (best, road, seasons, pass) = (me.Get<Standing>().BestPoints, me.Get<RankPrizes>(), me.Get<Seasons>(), me.Get<BattlePass>());
        // The best points count, not the present ones: a row with a weiwang of 300 still waits for
        // a player who once had 350 and has dropped to 250, until its level is among those taken.
        foreach (var row in Tables.Get("duanweiboxprize")
            .Where(row => row.Has("reward") && row.Int("weiwang") <= best && !road.Taken.Contains(row.Int("level"))))
            yield return new("GetAward", row.Int("level"), 0);
        if (road.DayPrizeWaits && Opened(me, SystemType.段位每日奖励)) yield return new("GetDayDanweiPrize", 0);
        if (!seasons.PrizeTaken && seasons.Wins >= Tables.Get("season")[seasons.Season].Int("lowest_win")) yield return new("GetSeasonDuanweiPrize");
        // This ends the whole list, so prizes that don't need the pass have to stand above it.
        if (!Opened(me, SystemType.战令)) yield break;
        // At level 4, with 1 and 2 taken, this leaves 3 and 4. At level 0 the range is empty.
        foreach (var level in Enumerable.Range(1, pass.Level).Except(pass.FreeTaken))
            yield return new("GetWarMakePrize", level, BattlePass.FreePrize, pass.Season, 0);
    }

    static IEnumerable<Errand> OfFestival(Player me)
    {
        // Without this system nothing below is offered, whatever else is unlocked.
        if (!Opened(me, SystemType.活动)) yield break;
        var (signIn, gifts, cups, lottery, pot) = (me.Get<SignIn>(), me.Get<TimedGifts>(), me.Get<LevelCups>(), me.Get<Lottery>(), me.Get<Cornucopia>());
        if (me.IsLaterDayThan(signIn.LastTaken)) yield return new("GetSignPrize", 1, 1);
        if (gifts.Waits(SystemType.好礼放送活动)) yield return new("GetFreeGoodsPrize");
        if (gifts.Waits(SystemType.体力好礼活动)) yield return new("GetFreeTiliPrize");
        // The end is worked out from the day the player was created, so two players can see it
        // close at different times.
        if (Festival.At(SystemType.冲分活动, me.Now).EndFor(me.Created.DateTime) > me.Now.DateTime)
            foreach (var cup in Tables.Get("huodong_chongfen").Where(cup => cup.Int("count") <= me.Get<Standing>().BestPoints && !cups.Taken.Contains(cup.Id)))
                yield return new("GetUserChongBeiPrize", cup.Id);
        // Being unlocked isn't enough: the lottery must also be running at the player's time.
        if (Opened(me, SystemType.抽奖活动) && Festival.Runs(SystemType.抽奖活动, me.Now))
        {
            // One draw for each reading, even with several tickets; the next reading offers
            // another.
            if (me.Inventory.Count(Lottery.Ticket) > 0) yield return new("GetKuiLeiShiChoosePrize", 1);
            foreach (var chest in Tables.Get("huodong_choujiang_leiji")
                .Where(chest => chest.Int("count") <= lottery.Draws && !lottery.Chests.Contains(chest.Id)))
                yield return new("GetKuiLeiShiBoxPrize", chest.Id);
        }
        // Leaves the method, so the pot has to stay the last thing in it.
        if (!Opened(me, SystemType.聚宝盆) || !Festival.Runs(SystemType.聚宝盆, me.Now)) yield break;
        if (pot.IsFull) yield return new("GetJuBaoPenPrize");
        else if (pot.Uses == 0) yield return new("CheckJuBaoPenPrize");
    }

    static IEnumerable<Errand> OfTime(Player me)
    {
        var (now, exploration) = (me.Now.ToUnixTimeSeconds(), me.Get<Exploration>());
        // A building of level 0 is passed over. The others are ripe after 3600 seconds, and the
        // errand carries the same moment that was tested here.
        foreach (var (type, building) in me.Get<Buildings>().All)
            if (building.Level > 0 && now - building.Since >= ripe) yield return new("GetBuildHoldonPrize", (int)type, now);
        // An IdleSince of 0 has to be ruled out first, or it would count as a time in 1970 and
        // look ripe.
        if (exploration.IdleSince > 0 && now - exploration.IdleSince >= ripe) yield return new("GetExploreHoldOnPrize");
        var keys = me.Inventory.Count(ItemId.Key);
        // Only the first chest that the keys suffice for is offered. Listing more could count the
        // same keys twice, as the number was read before any chest was opened.
        if (me.Get<Chests>().Slots.FirstOrDefault(chest => chest is not null && Tables.Get("box_config")[chest.Box].Int("unlockkey") <= keys) is { } chest)
            yield return new("GetBoxPrizeByKey", chest.Number);
        if (me.Get<Turntable>().TurnsLeft() > 0) yield return new("GetTurntablePrize");
        // All letters that aren't done go into one call, and an empty list makes no call.
        var letters = me.Get<Letters>().All.FindAll(static letter => letter.State != ReceivedLetter.Status.Done).ConvertAll(static letter => letter.Id);
        if (letters.Count > 0) yield return new("RecvMailGoods", letters, 0);
    }

    static IEnumerable<Errand> OfModes(Player me)
    {
        var (exploration, castles) = (me.Get<Exploration>(), me.Get<CastleChallenge>());
        foreach (var (name, level) in exploration.Levels)
        {
            // The name holds map and level: "3_12" gives place[0] = 3 and place[1] = 12, which the
            // prize rows are matched against.
            var place = ZMethodTool.Split(name, '_', 0);
            foreach (var prize in Tables.Get("pve_star_prize").Where(row =>
                row.Int("map_id") == place[0] && row.Int("level_id") == place[1] && row.Int("star_num") <= level.Stars && !level.StarPrizes.Contains(row.Id)))
                yield return new("GetExploreStarBoxPrize", place[0], place[1], prize.Id);
        }
        foreach (var box in me.Get<RaidTries>().BoxesWaiting) yield return new("GetBossHpPrize", RaidDay.At(me.Now).Beast.Id, box);
        // First throws if the table has no row for the current round, so each round that can be
        // reached needs one.
        var round = Tables.Get("castlecore_prize").First(row => row.Int("level") == castles.Round);
        // Boxes count from 1 because the number is also the end of the column's name, star1 to
        // star3.
        for (var box = 1; box <= 3; box++)
            if (!castles.OpenedBoxes.Contains(box) && castles.RoundStars >= round.Int("star" + box)) yield return new("GetCastlePveBoxPrize", box, 0);
        if (me.Get<Synthesis>().Progress >= Tables.Parameters.Int("compose_box_cishu")) yield return new("GetHeChengBoxPrize");
        var camp = CampRound.At(me.Now);
        // Camp.None means that he hasn't joined this round's camps yet. He then signs up for the
        // left one.
        if (Opened(me, SystemType.活动) && camp.TakesSignUps(me.Now) && me.Get<Camps>().CampIn(camp) == Camp.None)
            yield return new("PointGameApply", (int)Camp.Left);
    }

    static IEnumerable<Errand> OfGuild(Player me)
    {
        if (!Opened(me, SystemType.公国)) yield break;
        var membership = me.Get<GuildMembership>();
        // A player without a guild can only apply for one, and only where he is admitted at once.
        // The achievements and the war below need a guild, so the list ends there.
        if (membership.Guild is not { } guild)
        {
            if (new GuildSearch(me).Reachable().FirstOrDefault(static guild => guild.Admission == Admission.AtOnce) is { } open)
                yield return new("ApplyJoinUnion", open.Id);
            yield break;
        }
        foreach (var achievement in Guild.Achievements.Where(row => guild.IsComplete(row) && !membership.Taken.Contains(row.Id)))
            yield return new("GetGuildAchievePrize", achievement.Id);
        // The prize needs a war that is over and a player who attacked for his own side and hasn't
        // claimed. For somebody who isn't among the attackers the lookup gives null, which doesn't
        // match.
        if (CastleWars.Of(me.Realm).Find(guild) is { IsOver: true } war
            && war.SidesOf(guild.Id).Own.Attackers.GetValueOrDefault(me.Id) is { HasFought: true, HasClaimed: false })
            yield return new("GetClanWarPrize", 0);
    }

    static bool Opened(Player me, SystemType system) => SystemUnlocks.IsOpen((int)system, me);
}
