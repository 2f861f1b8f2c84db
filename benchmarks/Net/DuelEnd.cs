/*
 * Opens two rooms for one player against the same resident, one of kind LadderDuel and one of kind
 * Uncounted. Ours and Theirs then end their room over and over through End, in a transaction on
 * the one server they share. The tasks as stored before the first end are kept as JSON and written
 * back at intervals, so that the work doesn't shrink as tasks progress. The server's files lie in
 * a temporary folder, which Dispose deletes once the server is disposed.
 */
using Keepfall.ContentBuilder;
using Keepfall.Game;
using Keepfall.LocalServer;

namespace Keepfall.Bench;

/// <summary>The end of a duel for a player with all lists of tasks open, against one that no task counts.</summary>
sealed class DuelEnd : IComparison, IDisposable
{
    /// <summary>
    /// Ends between two resets of the tasks, counted over both rooms together: they are put back
    /// before ends 0, 5, 10 and so on.
    /// </summary>
    const int DuelsADay = 5;

    readonly string folder = Directory.CreateTempSubdirectory("keepfall").FullName;
    readonly GameServer server;
    readonly int player;
    readonly string freshTasks;
    readonly Room counted, uncounted;
    int ends;

    public DuelEnd()
    {
        ProjectContent.Open(ConfigFile.BUNDLE);
        Tables.Open(ProjectContent.Bundles);
        server = new(new(folder, "bench") { Seed = 1, Time = new LotteryDay() });
        var session = new Session(server, static _ => { });
        (player, counted, uncounted) = server.Transact(realm =>
        {
            var account = realm.Accounts.LogIn("player", "secret");
            session.Enter(account);
            account.Get<Tasks>();
            return (account.Id, Begin(new LadderDuel()), Begin(new Uncounted()));

            Room Begin(RoomKind kind)
            {
                var room = server.Duels.Open(realm, kind, Contender.Of(account), Contender.Of(Resident.All[0], account));
                room.Seats[0].Session = session;
                // Both rooms note the same deeds, so that the kind of the room is what tells them
                // apart.
                room.Seats[0].Deeds.Note(new() { ["SkillUse"] = "20010:6,20032:4,80021:3", ["DestroyCastle"] = 12, ["BigSkillNum"] = 1, ["SpendCost"] = 40 });
                return room;
            }
        });
        // Read after the first transaction, which got the tasks, has returned. This is the state
        // that End restores.
        freshTasks = server.Transact(realm => realm.Database.Value<string>("SELECT json FROM records WHERE owner = $1 AND kind = 'tasks'", player)!);
    }

    /// <summary>Waiting for the disk counts.</summary>
    public bool InOtherPrograms => true;

    public double Limit => 1.5;

    public void Ours() => End(counted);

    public void Theirs() => End(uncounted);

    public void Dispose()
    {
        server.Dispose();
        Directory.Delete(folder, recursive: true);
    }

    void End(Room room)
    {
        // The same room is ended again and again, so the verdict of its last end has to go first.
        room.Verdict = null;
        server.Transact(realm =>
        {
            // Always the first day, on which most tasks move.
            if (ends++ % DuelsADay == 0) realm.Database.Execute("REPLACE INTO records VALUES ($1, 'tasks', $2)", player, freshTasks);
            server.Duels.End(realm, room, Outcome.Win);
        });
    }

    /// <summary>A <see cref="LadderDuel"/> in all but that.</summary>
    sealed class Uncounted() : RoomKind(GamePara.FIGHT_TYPE_1V1)
    {
        public override DuelPay Pay(Player player, Outcome outcome, Seat seat, Seat opponent)
        {
            player.Get<Challenges>().Beaten.Add(opponent.Id);
            return DuelPay.Settle(player, outcome, strongOpponent: false, left: false, skillCoins: 0);
        }
    }

    /// <summary>The lottery's tasks run too.</summary>
    sealed class LotteryDay : TimeProvider
    {
        public override TimeZoneInfo LocalTimeZone => TimeZoneInfo.Utc;

        public override DateTimeOffset GetUtcNow() => new(2027, 1, 6, 12, 0, 0, TimeSpan.Zero);
    }
}
