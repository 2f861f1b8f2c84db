using System.Globalization;
using Keepfall.ContentBuilder;
using Keepfall.Driving;
using Keepfall.Engine;
using Keepfall.Game;

namespace Keepfall.Bench;

/// <summary>
/// Going from home to a map of the exploration, against coming back, as a veteran with the real servers and up to the quads. What counts is the
/// processor's time beyond that of as many quiet frames.
/// </summary>
sealed class MapOpening : IFigure, IPictureOutput
{
    const string Program = "map-opening-of-the-game";
    const int Rounds = 30, FramesWatched = 90;

    public double Limit => 2;

    public double Measure()
    {
        ProjectContent.Open(static _ => { });
        var milliseconds = FirstPicture.Run(Program).Split(' ').Select(static each => double.Parse(each, CultureInfo.InvariantCulture)).ToArray();
        Console.Error.WriteLine(string.Create(CultureInfo.InvariantCulture, $"  map {milliseconds[0]:0.0} ms, home {milliseconds[1]:0.0} ms"));
        return milliseconds[0] / milliseconds[1];
    }

    /// <summary>Goes there and back, and prints the milliseconds of both. False when this is no such program.</summary>
    public static bool Play(string[] args)
    {
        if (args is not [Program]) return false;
        Environment.ExitCode = GameHost.Run(new() { Player = PlayerKind.Veteran, Seed = 1 }, static async game =>
        {
            await game.EnterHome();
            Pictures.Output = new MapOpening();
            var (map, home) = (new double[Rounds], new double[Rounds]);
            for (var round = 0; round < Rounds; round++)
            {
                map[round] = await Open(game, SystemType.关卡);
                home[round] = await Open(game, SystemType.主界面);
            }
            Console.Write(string.Create(CultureInfo.InvariantCulture, $"{Usual(map)} {Usual(home)}"));
        });
        return true;
    }

    void IPictureOutput.Draw(Camera camera, QuadBuffer quads) { }

    /// <summary>A lower quarter: in many rounds the runtime still compiles, or collects garbage.</summary>
    static double Usual(double[] rounds) => rounds.Order().ElementAt(Rounds / 4);

    static async Task<double> Open(GameHost game, SystemType screen)
    {
        var frames = new double[FramesWatched];
        var start = Environment.CpuUsage.TotalTime;
        ZUITool.instance!.SkipWidget(screen);
        for (var i = 0; i < FramesWatched; i++)
        {
            await game.Frame;
            var now = Environment.CpuUsage.TotalTime;
            frames[i] = (now - start).TotalMilliseconds;
            start = now;
        }
        var quiet = frames.Order().ElementAt(FramesWatched / 2);
        return frames.Sum(frame => Math.Max(0, frame - quiet));
    }
}
