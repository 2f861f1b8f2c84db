using System.Diagnostics;
using System.Globalization;
using Keepfall.Driving;
using Keepfall.Game;

namespace Keepfall.Bench;

/// <summary>From the tap at the login to the tutorial's first fight, in the real window, against the time to the practice fight.</summary>
sealed class TapToFight : IFigure
{
    const string Program = "tap-to-fight-of-the-game";
    const int Rounds = 3;

    public double Limit => 1.2;

    public double Measure()
    {
        var folders =
            new[] { PlayerKind.First, PlayerKind.New }.ToDictionary(static kind => kind, static _ => Directory.CreateTempSubdirectory("keepfall").FullName);
        try
        {
            // The first start downloads the content and creates the player. Nobody finishes the first fight, so it comes each time.
            foreach (var kind in folders.Keys) Time(kind);
            return Enumerable.Range(0, Rounds).Select(_ => Round()).Order().ElementAt(Rounds / 2);
        }
        finally
        {
            foreach (var folder in folders.Values) Directory.Delete(folder, recursive: true);
        }

        double Round()
        {
            var (first, practice) = (Time(PlayerKind.First), Time(PlayerKind.New));
            Console.Error.WriteLine(
                string.Create(CultureInfo.InvariantCulture, $"  to the first fight {first:0.00} s, to the practice fight {practice:0.00} s"));
            return first / practice;
        }

        double Time(PlayerKind kind) => double.Parse(FirstPicture.Run(Program, $"{kind}", folders[kind]), CultureInfo.InvariantCulture);
    }

    /// <summary>Plays one start and prints its seconds. False when this is no such program.</summary>
    public static bool Play(string[] args)
    {
        if (args is not [Program, var kind, var folder]) return false;
        var player = Enum.Parse<PlayerKind>(kind);
        Environment.ExitCode = GameHost.Run(TapToHome.Start(folder, player), async game =>
        {
            await game.EnterUntil(Target.Parse("\"点击任意位置进入游戏\""));
            await game.Wait(TapToHome.SecondsToTap);
            var watch = Stopwatch.StartNew();
            if (player == PlayerKind.New)
            {
                await game.EnterHome();
                await game.Practice();
            }
            else await game.EnterUntil(Target.Parse("GameWidget"));
            await game.Until(static () => NFFight.current is { startCloseMask: true } && Engine.World.Find<NoviceUI>() is null, "the fight");
            Console.WriteLine(watch.Elapsed.TotalSeconds.ToString(CultureInfo.InvariantCulture));
        });
        return true;
    }
}
