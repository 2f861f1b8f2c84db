using System.Diagnostics;
using System.Net;
using Keepfall.Commands;
using Keepfall.Driving;
using Keepfall.Engine;
using Keepfall.Game;
using Keepfall.LocalServer;

namespace Keepfall.Duels;

/// <summary>
/// One duel between client processes through real servers on loopback. The host advances the clocks of the clients, the server and the connections
/// together, tick by tick, so a busy machine makes the duel slower but doesn't change its course.
/// </summary>
sealed class OnlineDuel(Trial trial, LocalPeers peers, ClientProcess[] clients, int seed) : IDisposable
{
    /// <summary>In seconds. Each period of the fight has one lost connection of that length.</summary>
    const double CutPeriod = 20, CutLength = 7;

    /// <summary>Seconds between the death of a client and its restart.</summary>
    const double Downtime = 14;

    /// <summary>Upper limit in seconds.</summary>
    const double LongestDuel = 900;

    /// <summary>Game seconds per real second when the connections have just fallen behind, and when they stay behind on a very busy machine.</summary>
    const double SlowSpeed = 2, LeastSpeed = .2;

    /// <summary>The share of what a raid's beast has lost that the last hits can be.</summary>
    const float LastHit = .02f;

    readonly Random dice = new(seed);
    readonly BadLine[] lines = [.. clients.Select((_, index) => new BadLine(peers.FightPort, trial.Loss, trial.Delay / 2000.0, seed * clients.Length + index))];

    /// <summary>Planned actions, by the second of the duel at which they are due.</summary>
    readonly PriorityQueue<Action, double> agenda = new();

    double now;

    /// <summary>Seconds for which the connections have been behind.</summary>
    double behind;

    ClientProcess Left => clients[0];

    ClientProcess Right => clients[1];

    /// <summary>Plays the duels with the same processes, and prints a line for each. A disagreement is logged as an error.</summary>
    public static void Host(Trial trial, DuelPlan plan, int[] seeds)
    {
        using var peers = Servers.Host(new() { Player = PlayerKind.Veteran }, new(IPAddress.Loopback, 0), development: false, till: false, static _ => { });
        peers.Server.Duels.Speed = 0;
        string[] names = trial.Watch ? ["left", "right", "watcher"] : ["left", "right"];
        var clients = Array.ConvertAll(names, name => new ClientProcess(name, peers.LoginAddress));
        try
        {
            foreach (var seed in seeds)
            {
                using var duel = new OnlineDuel(trial, peers, clients, seed);
                duel.Play(plan);
            }
        }
        finally
        {
            foreach (var client in clients) client.Dispose();
        }
    }

    public void Dispose()
    {
        foreach (var line in lines) line.Dispose();
    }

    void Play(DuelPlan plan)
    {
        var (left, right) = plan.Draw(seed);
        Arrange(left, right);
        var watch = Stopwatch.StartNew();
        var search = plan.Type switch
        {
            GamePara.FIGHT_TYPE_DEADBALL => LedClient.SearchBall,
            GamePara.FIGHT_TYPE_DoubleCooperation_PVE => LedClient.SearchRaid,
            _ => LedClient.Search,
        };
        // Raids have hours, and a number of tries for each day.
        if (search == LedClient.SearchRaid) SkipToNoon();
        // The player who searches first gets the left side.
        Left.Order = $"{search} {left.Difficulty}";
        After(.5, () => Right.Order = $"{search} {right.Difficulty}");
        RunUntil(() => Left.Answer.Fights && Right.Answer.Fights);
        var start = now;
        PlanTroubles(left, right);
        RunUntil(() => Array.TrueForAll(clients, static client => client.Report is not null));
        var seconds = now - start;

        List<(string Name, ClientReport Report)> ends = [.. clients.Select(static client => (client.Name, client.Report!))];
        if (trial.Replay) ends.Add(("replay", PlayReplay()));
        var first = ends[0].Report.State;
        var difference = ends.Skip(1)
            .Select(end => FightState.FirstDifference(first, end.Report.State) is { } found ? $"{found} (left / {end.Name})" : null)
            .FirstOrDefault(static found => found is not null);
        var (least, most) = (ends.Min(static end => end.Report.Beast), ends.Max(static end => end.Report.Beast));
        if (most - least > most * LastHit) difference ??= $"the beast lost {least:0} / {most:0}";
        var errors = ends.Sum(static end => end.Report.Errors);
        FightCommands.Print(new
        {
            Seed = seed, Left = left.Hero, Right = right.Hero, LeftSkills = left.SkillIds, RightSkills = right.SkillIds,
            Winner = first["winner"],
            Goals = first.GetValueOrDefault(FightState.Goals),
            Beast = Math.Round(most),
            Seconds = Math.Round(seconds),
            RealSeconds = Math.Round(watch.Elapsed.TotalSeconds, 1),
            Reconnects = ends.Sum(static end => end.Report.Reconnects),
            Corrections = ends.Take(2).Sum(static end => end.Report.Corrections),
            Errors = errors,
            Agree = difference ?? (object)true,
        });
        if (difference is not null || errors > 0) Log.Error($"The duel of seed {seed} {(difference is null ? "logged errors" : "ended differently")}.");
    }

    /// <summary>Replaces the players' heroes and castles by the drawn ones, routes their connections, and gives them equal points so that they meet.</summary>
    void Arrange(Duelist left, Duelist right)
    {
        var ids = Array.ConvertAll(clients, static client => client.UserId);
        var drawn = Duelist.Setup(left, right);
        peers.Server.Duels.PortFor = player => lines[Array.IndexOf(ids, player)].Port;
        peers.Server.Duels.Arrange = setup =>
        {
            (setup.castleL, setup.castleR) = (drawn.castleL, drawn.castleR);
            foreach (var (id, model) in setup.idList.Zip(drawn.idList))
            {
                var formation = setup.formations[id] = drawn.formations[model];
                formation.userid = id;
                formation.AI_Type = formation.nandu = 0;
                setup.userSkills[id] = drawn.userSkills[model];
                setup.users[id].roleid = formation.roleid;
            }
        };
        peers.Server.Transact(realm =>
        {
            var (one, other) = (realm.GetPlayer(ids[0]).Get<Standing>(), realm.GetPlayer(ids[1]).Get<Standing>());
            other.AddPoints(one.Points - other.Points);
        });
        foreach (var client in clients) client.Report = null;
    }

    void SkipToNoon()
    {
        var now = peers.Server.Transact(static realm => realm.Now);
        peers.Server.Skip(now.Date.AddDays(1.5) - now.DateTime);
    }

    void PlanTroubles(Duelist left, Duelist right)
    {
        for (var cut = 0; cut < trial.Cuts; cut++)
        {
            var begin = CutPeriod * (cut + .25 + dice.NextDouble() / 2);
            var hit = dice.Next(3) switch { 0 => lines[..1], 1 => lines[1..], _ => lines };
            After(begin, () => Array.ForEach(hit, static line => line.IsCut = true));
            After(begin + CutLength, () => Array.ForEach(hit, static line => line.IsCut = false));
        }
        if (trial.Watch)
        {
            After(2 + dice.Next(12), () => clients[2].Order = $"{LedClient.Watch} {Left.UserId}");
            // A watcher gets no frames, so only its transport would notice a cut, after half a minute of real time.
            if (trial.Cuts > 0) After(CutPeriod + CutLength, () => clients[2].Order = LedClient.Reconnect);
        }
        if (trial.Tamper) After(2, () => Right.Order = LedClient.Tamper);
        if (!trial.Restart) return;
        var (victim, level) = dice.Next(2) == 0 ? (Left, left.Difficulty) : (Right, right.Difficulty);
        var death = 5 + dice.Next(10);
        After(death, victim.Kill);
        After(death + Downtime, () =>
        {
            victim.Revive();
            victim.Order = $"{LedClient.Rejoin} {level}";
        });
    }

    ClientReport PlayReplay()
    {
        Left.Report = null;
        Left.Order = LedClient.Replay;
        RunUntil(() => Left.Report is not null);
        return Left.Report!;
    }

    /// <summary>The transport connects and resends in real time. Where it can't keep up, the duel slows down.</summary>
    bool LineIsBehind() => !Array.Exists(lines, static line => line.IsCut)
        && (Array.Exists(clients, static client => client.Answer.Waits) || Math.Max(Left.LagTo(Right), Right.LagTo(Left)) > LedClient.LongestLag);

    void After(double seconds, Action action) => agenda.Enqueue(action, now + seconds);

    void RunUntil(Func<bool> condition)
    {
        while (!condition())
        {
            if (now > LongestDuel) throw new StepFailedException($"the duel of seed {seed} didn't end");
            var began = Stopwatch.GetTimestamp();
            now += LedClient.Tick;
            while (agenda.TryPeek(out _, out var due) && due <= now) agenda.Dequeue()();
            peers.Server.Duels.Advance(LedClient.Tick);
            foreach (var line in lines) line.Now = now;
            foreach (var client in clients) client.Tick();
            behind = LineIsBehind() ? behind + LedClient.Tick : 0;
            var speed = behind > 0 ? Math.Min(Math.Max(SlowSpeed / (1 + behind), LeastSpeed), trial.Speed) : trial.Speed;
            var rest = TimeSpan.FromSeconds(LedClient.Tick / speed) - Stopwatch.GetElapsedTime(began);
            if (rest > TimeSpan.Zero) Thread.Sleep(rest);
        }
    }
}
