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
sealed partial class OnlineDuel(Trial trial, LocalPeers peers, ClientProcess[] clients, int seed) : IDisposable
{
    /// <summary>In seconds. Each period of the fight has one lost connection of that length.</summary>
    const double CutPeriod = 20, CutLength = 7;

    /// <summary>Seconds between the death of a client and its restart.</summary>
    const double Downtime = 14;

    /// <summary>Upper limit in seconds.</summary>
    const double LongestDuel = 900;

    /// <summary>Game seconds per real second when the connections have just fallen behind, and when they stay behind on a very busy machine.</summary>
    const double SlowSpeed = 2, LeastSpeed = .2;

    /// <summary>Seconds for which a unit may be there on one client only. A client that hears nothing goes on alone with the other's units.</summary>
    const float LongestAlone = 10, LongestAloneAfterLoss = 25;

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
        string[] names = ["left", "right", .. trial.Watch ? ["watcher"] : Array.Empty<string>(), .. trial.Replay ? [Viewer] : Array.Empty<string>()];
        List<ClientProcess> clients = [];
        try
        {
            foreach (var name in names)
            {
                if (trial.States.Length > 0) peers.Server.Options.Veteran = KindOf(trial, clients.Count) == PlayerKind.Veteran;
                clients.Add(new(name, peers.LoginAddress));
                // The server makes players of one kind at a time.
                if (trial.States.Length > 0) _ = clients[^1].UserId;
            }
            foreach (var seed in seeds)
            {
                using var duel = new OnlineDuel(trial, peers, [.. clients], seed);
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
        if (trial.States.Length > 0) Settle();
        Meet(plan.Type, left.Difficulty, right.Difficulty);
        RunUntil(() => Left.Answer.Fights && Right.Answer.Fights);
        var start = now;
        PlanTroubles(left, right);
        RunUntil(() => Array.TrueForAll(clients, static client => client.Report is not null || client.Name == Viewer));
        var seconds = now - start;

        if (trial.Replay && Left.Report!.Replay is { } file) PlayReplay(file);
        List<(string Name, ClientReport Report)> ends =
            [.. clients.Where(static client => client.Report is not null).Select(static client => (client.Name, client.Report!))];
        var first = ends[0].Report.State;
        var differences = ends.Skip(1)
            .SelectMany(end => FightState.Differences(first, end.Report.State).Select(found => $"{found} (left / {end.Name})"))
            .ToList();
        var seen = ends.FindAll(static end => end.Report.Units.Count > 0);
        var longest = trial.Cuts > 0 || trial.Restart ? LongestAloneAfterLoss : LongestAlone;
        var ghosts = seen.Skip(1)
            .SelectMany(end => UnitTimes.Ghosts(seen[0].Report.Units, end.Report.Units, longest).Select(found => $"{found} ({seen[0].Name} / {end.Name})"))
            .ToList();
        var errors = ends.Sum(static end => end.Report.Errors);
        FightCommands.Print(new
        {
            Seed = seed, Left = left.Hero, Right = right.Hero, LeftSkills = left.SkillIds, RightSkills = right.SkillIds,
            Winner = first["winner"],
            Goals = first.GetValueOrDefault(FightState.Goals),
            Beast = first.GetValueOrDefault(FightState.Beast),
            Seconds = Math.Round(seconds),
            RealSeconds = Math.Round(watch.Elapsed.TotalSeconds, 1),
            Reconnects = ends.Sum(static end => end.Report.Reconnects),
            Corrections = ends.Take(2).Sum(static end => end.Report.Corrections),
            Errors = errors,
            Ghosts = ghosts.Count > 0 ? ghosts : null,
            Agree = differences.Count == 0 ? (object)true : differences,
        });
        // Of what the clients did for each other after a loss, something may rightly be left on one; the line names it.
        var fault = differences.Count > 0 ? "ended differently"
            : ghosts.Count > 0 && longest == LongestAlone ? "kept units on one side only"
            : errors > 0 ? "logged errors"
            : null;
        if (fault is not null) Log.Error($"The duel of seed {seed} {fault}.");
    }

    /// <summary>Replaces the players' heroes and castles by the drawn ones, and routes their connections.</summary>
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
        foreach (var client in clients) client.Report = null;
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

    void PlayReplay(string file)
    {
        var viewer = clients[^1];
        viewer.Order = $"{LedClient.Replay} {file}";
        RunUntil(() => viewer.Report is not null);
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
