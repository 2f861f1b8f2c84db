/*
 * Times the arena's frames before, during and after a fight that a second process plays, and
 * returns the ratio. StartBout brings up that client through the local server, opens a duel
 * between two residents and returns once it has started. Play is the other end: the same program,
 * started with the bout's command.
 */
using Keepfall.Commands;
using Keepfall.ContentBuilder;
using Keepfall.Duels;
using Keepfall.LocalServer;

namespace Keepfall.Bench;

/// <summary>An arena's frame while two residents fight in the client without a window, against the same frame without them.</summary>
sealed class BoutFrame : IFigure, IDisposable
{
    const int Level = 7;

    readonly ArenaFrame arena = new();
    readonly string folder = Directory.CreateTempSubdirectory("keepfall").FullName;
    readonly LocalPeers peers;

    public BoutFrame()
    {
        Tables.Open(ProjectContent.Bundles);
        peers = new(new(folder, "bench") { StartBout = static () => new BoutProcess() });
    }

    public double Limit => 1.2;

    /// <summary>The client is this program once more. False when this is no such program.</summary>
    public static bool Play(string[] args)
    {
        if (args.FirstOrDefault() != BoutCommand.Name) return false;
        Environment.ExitCode = BoutCommand.Create().Parse(args[1..]).Invoke();
        return true;
    }

    public double Measure()
    {
        var before = Cost.Of(arena.Ours).Seconds;
        var room = StartBout();
        var beside = Cost.Of(arena.Ours).Seconds;
        // A fight that ended during the timing would make the figure too low, so it fails instead.
        if (room.Verdict is not null || peers.Server.Arenas.Bout!.HasEnded) throw new InvalidOperationException("The fight was over too soon.");
        peers.Server.Arenas.EndBout();
        // The mean of before and after evens out a drift of the machine: with 10 and 12 ms around
        // 13.2 ms, the result is 13.2 / 11 = 1.2.
        return beside / ((before + Cost.Of(arena.Ours).Seconds) / 2);
    }

    public void Dispose()
    {
        arena.Dispose();
        peers.Dispose();
        // Comes last, since the peers were set up on this folder.
        Directory.Delete(folder, recursive: true);
    }

    Room StartBout()
    {
        var server = peers.Server;
        server.Arenas.StartBout();
        Await(() => server.Arenas.Bout!.IsReady);
        var room = server.Transact(realm =>
        {
            var (left, right) = (Resident.All[0], Resident.All[1]);
            var opened = server.Duels.Open(
                realm, new LadderDuel(), Contender.InArena(left, Level, realm.Today), Contender.InArena(right, Level, realm.Today), ArenaHall.BoutClientId);
            // Waits for the commit, so the client isn't sent to a duel that the transaction hasn't
            // stored yet.
            realm.AfterCommit(() => server.Arenas.Play(opened, left.Id));
            return opened;
        });
        Await(() => room.HasStarted);
        return room;
    }

    /// <summary>
    /// Polls every 20 ms. Each call has a minute of its own, so StartBout can take up to two.
    /// </summary>
    static void Await(Func<bool> done)
    {
        var end = DateTime.UtcNow.AddMinutes(1);
        while (!done())
        {
            if (DateTime.UtcNow > end) throw new TimeoutException("The client of the bout doesn't start.");
            Thread.Sleep(20);
        }
    }
}
