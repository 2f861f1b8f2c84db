using System.Collections;
using System.Globalization;
using Keepfall.ContentBuilder;
using Keepfall.Duels;
using Keepfall.Engine;
using Keepfall.Game;

namespace Keepfall.Bench;

/// <summary>
/// Ten seconds of a duel whose other client sends as much as the server passes on: nodes for units that don't exist, broken hits, places out of the
/// field, and real events over and over. The median frame may take half as long again as in peace, and none 100 ms. 1 is as much as that. Nothing is drawn.
/// </summary>
sealed class FloodedFrame : IFigure
{
    /// <summary>A step each.</summary>
    const int FrameRate = 25, Frames = 10 * FrameRate;

    const int AtOnce = 2700, ASecond = 60, Seed = 3;

    /// <summary>Duels of each kind. They take turns, since whatever else the machine does slows both.</summary>
    const int Rounds = 5;

    const byte Node = 1, Motion = 2, Harm = 3;

    const double MostMedian = 1.5, Longest = 100;

    int sent;

    public double Limit => 1;

    public double Measure()
    {
        ProjectContent.Open(static _ => { });
        // The first duel compiles the code, and gives the events.
        var recording = new NFFightSave();
        Play(null, recording);
        Hashtable[] real = [.. recording.saveDatas];
        // Also what a flood runs is compiled before it counts.
        Play(real, null);
        List<double> peace = [], flood = [];
        for (var round = 0; round < Rounds; round++)
        {
            peace.AddRange(Play(null, null));
            flood.AddRange(Play(real, null));
        }
        var (usual, median, slowest) = (MedianOf(peace), MedianOf(flood), flood.Max());
        Console.Error.WriteLine(string.Create(CultureInfo.InvariantCulture,
            $"  median frame {usual:0.00} ms in peace, {median:0.00} ms in the flood; slowest {peace.Max():0.0} and {slowest:0.0} ms"));
        return Math.Max(median / usual / MostMedian, slowest / Longest);
    }

    static double MedianOf(List<double> frames) => frames.Order().ElementAt(frames.Count / 2);

    /// <summary>The ms of processor time of each frame.</summary>
    double[] Play(Hashtable[]? flood, NFFightSave? recording)
    {
        HeadlessFight.Prepare();
        var previous = NFFight.current;
        DuelPlan.Any.Start(Seed);
        while (NFFight.current == previous || NFFight.current is not { isStartShowOver: true }) World.RunFrame(HeadlessFight.Frame);
        var relay = NFFightSync.current!;
        relay.fightSave = recording;
        var frames = new double[Frames];
        for (var i = 0; i < Frames; i++)
        {
            // What arrives has been unpacked from the message, which isn't measured here.
            var batch = flood is null || i % FrameRate != 0 ? null : Enumerable.Range(0, i == 0 ? AtOnce : ASecond).Select(_ => Next(flood)).ToList();
            var before = Environment.CpuUsage.TotalTime;
            if (batch is not null) relay.ReciveEvent(batch);
            World.RunFrame(1.0 / FrameRate);
            frames[i] = (Environment.CpuUsage.TotalTime - before).TotalMilliseconds;
        }
        relay.fightSave = null;
        return frames;
    }

    /// <summary>From the client that isn't the player's.</summary>
    Hashtable Next(Hashtable[] real)
    {
        sent++;
        var ht = (sent % 8) switch
        {
            0 => new() { [(byte)10] = Node, [(byte)1] = 1_000_000 + sent, [(byte)3] = (byte)1, [(byte)14] = new Hashtable() },
            1 when sent % 100 == 1 => new() { [(byte)10] = Harm, [(byte)14] = "rubbish" },
            2 => new()
            {
                [(byte)10] = Motion, [(byte)1] = NFFight.current!.allRoles[1].id, [(byte)3] = NFFight.current.allRoles[1].clientId, [(byte)14] = FarAway(),
            },
            _ => new Hashtable(real[sent % real.Length]),
        };
        ht[(byte)16] = 100_000_000 + sent;
        ht[(byte)18] = (byte)1;
        ht[(byte)200] = QelFixedUpdateManager.time;
        return ht;
    }

    static Hashtable FarAway() => new() { [NFTransform.K_SyncLevel] = (byte)100, [NFTransform.K_PosX] = 1e30f, [NFTransform.K_PosY] = -1e30f };
}
