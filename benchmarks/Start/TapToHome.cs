using System.Diagnostics;
using System.Globalization;
using Keepfall.Driving;
using Keepfall.Engine;
using Keepfall.Game;

namespace Keepfall.Bench;

/// <summary>From the tap at the login to a home that takes clicks, in the real window, against the time to the game's first picture.</summary>
sealed class TapToHome : IFigure
{
    const string Program = "tap-to-home-of-the-game";
    const int Rounds = 5;

    /// <summary>How long a player looks at the login screen.</summary>
    public const double SecondsToTap = 2;

    public double Limit => 1;

    public double Measure()
    {
        var folder = Directory.CreateTempSubdirectory("keepfall").FullName;
        try
        {
            // The first start downloads the content and creates the player.
            FirstPicture.Run(Program, folder);
            return Enumerable.Range(0, Rounds).Select(_ => Round(folder)).Order().ElementAt(Rounds / 2);
        }
        finally
        {
            Directory.Delete(folder, recursive: true);
        }
    }

    /// <summary>Plays one start and prints its seconds. False when this is no such program.</summary>
    public static bool Play(string[] args)
    {
        if (args is not [Program, var folder]) return false;
        Environment.ExitCode = GameHost.Run(Start(folder, PlayerKind.Veteran), static async game =>
        {
            await game.EnterUntil(Target.Parse("\"点击任意位置进入游戏\""));
            await game.Wait(SecondsToTap);
            var watch = new Stopwatch();
            var tapped = false;
            var entering = game.EnterHome();
            while (MainWidget.instance is null || LoadingWidget.instance is not null || ZWaitingMask.OPEN_COUNT > 0)
            {
                if (entering.IsFaulted) await entering;
                // The frame that takes the tap counts.
                tapped |= ZUITool.instance!.ContainWaitingMask("LoginWidget.EnterGame");
                if (!tapped) watch.Restart();
                await game.Frame;
            }
            Console.WriteLine(watch.Elapsed.TotalSeconds.ToString(CultureInfo.InvariantCulture));
        });
        return true;
    }

    /// <summary>Where the processor draws, a small window keeps its frames near the 60 a second of a graphics card.</summary>
    public static GameOptions Start(string folder, PlayerKind player) => new() { Data = folder, Player = player, Window = true, Size = (568, 320) };

    static double Round(string folder)
    {
        var firstPicture = FirstPicture.Time().TotalSeconds;
        var toHome = double.Parse(FirstPicture.Run(Program, folder), CultureInfo.InvariantCulture);
        Console.Error.WriteLine(string.Create(CultureInfo.InvariantCulture, $"  to home {toHome:0.00} s, to the first picture {firstPicture:0.00} s"));
        return toHome / firstPicture;
    }
}
