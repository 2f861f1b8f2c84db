using System.Globalization;
using Keepfall.ContentBuilder;
using Keepfall.Driving;
using Keepfall.Engine;
using Keepfall.Game;

namespace Keepfall.Bench;

/// <summary>
/// The resident memory of the game with its servers, in the real window at its usual size: at home, in a duel, and in both again after
/// every screen and ten more duels. The figure is the reading that comes closest to its limit, against that limit.
/// </summary>
sealed class ResidentMemory : IFigure
{
    const string Program = "resident-memory-of-the-game";
    const double MegabytesAtHome = 500, MegabytesInDuel = 650;
    const int Duels = 10;

    /// <summary>Frames of a duel that run undrawn after each drawn one: ten duels in real time would take twenty minutes.</summary>
    const int SkippedFrames = 60;

    /// <summary>The screens that <see cref="SecondOpening.Screens"/> lacks.</summary>
    static readonly SystemType[] Systems = [SystemType.对战, SystemType.玩法, SystemType.技能, SystemType.战塔, SystemType.组件, SystemType.战塔推荐, SystemType.首充];

    public double Limit => 1;

    static ZUITool Ui => ZUITool.instance!;

    static double Megabytes => Environment.WorkingSet / 1e6;

    public double Measure()
    {
        // Building content is no part of playing.
        ProjectContent.Open(_ => { });
        var lines = FirstPicture.Run(Program).Split('\n', StringSplitOptions.RemoveEmptyEntries);
        foreach (var line in lines) Console.Error.WriteLine("  " + line);
        return lines.Max(static line => double.Parse(line.Split(' ')[0], CultureInfo.InvariantCulture));
    }

    /// <summary>Plays the tour and prints a line for each reading. False when this is no such program.</summary>
    public static bool Play(string[] args)
    {
        if (args is not [Program]) return false;
        Environment.ExitCode = GameHost.Run(new() { Player = PlayerKind.Veteran, Seed = 1, Window = true }, static async game =>
        {
            await game.EnterHome();
            await ReadAtHome(game, "at home");
            Print(game, "in the first duel", await Duel(game), MegabytesInDuel);
            await VisitScreens(game);
            await ReadAtHome(game, "at home after every screen");
            var most = 0.0;
            for (var i = 0; i < Duels; i++) most = Math.Max(most, await Duel(game));
            Print(game, $"in {Duels} more duels", most, MegabytesInDuel);
            await ReadAtHome(game, "at home after them");
        });
        return true;
    }

    static async Task ReadAtHome(GameHost game, string when)
    {
        await game.Wait(5);
        Print(game, when, Megabytes, MegabytesAtHome);
    }

    static async Task VisitScreens(GameHost game)
    {
        var others = Systems.Select(static system => (Action)(() => Ui.SkipWidget(system)));
        foreach (var open in SecondOpening.Screens.Select(static screen => screen.Open).Concat(others))
        {
            open();
            await game.Wait(1);
            await BackHome(game);
        }
    }

    /// <summary>Plays a duel from the battle button back to home. Gives the highest reading of the fight.</summary>
    static async Task<double> Duel(GameHost game)
    {
        // A friend may have sent a challenge.
        await game.GoBack();
        await game.Hand.Click(Target.Parse("MainWidget/fightBut"));
        await game.Hand.Click(Target.Parse("NewRankWidget/fightBtn"));
        await game.Until(static () => NFFight.current is { isStarted: true, fightEnd: false }, "the duel", 120);
        await game.Autoplay();
        var (most, hall) = (0.0, game.Peers!.Server.Duels);
        var clock = new VirtualClock { Duels = hall };
        while (NFFight.current is { fightEnd: false })
        {
            game.Window!.Renderer!.Hidden = true;
            for (var i = 0; i < SkippedFrames; i++) clock.RunFrame();
            await game.Frame;
            hall.Advance(Time.UnscaledDelta);
            most = Math.Max(most, Megabytes);
        }
        hall.Speed = 1;
        await game.Until(static () => Target.Parse("\"点击任意位置继续\"").IsShown(new Sight()), "the result");
        await game.Hand.Click(Target.Parse("FightResult/mask"));
        await game.Until(static () => Scenes.Active == LoadingWidget.HomeScene && LoadingWidget.instance is null, "home");
        // After some wins in a row, home offers to share them.
        await game.GoBack();
        return most;
    }

    static Task BackHome(GameHost game)
    {
        Ui.ClearSCanvas();
        Ui.SkipWidget(SystemType.主界面);
        return game.Wait(.5);
    }

    static void Print(GameHost game, string when, double megabytes, double limit)
    {
        var pages = game.Window!.Renderer!.Textures.Pages.Loaded.Sum(static page => page.Width * page.Height * 4L) / 1e6;
        var heap = GC.GetGCMemoryInfo().TotalCommittedBytes / 1e6;
        Console.WriteLine(string.Create(CultureInfo.InvariantCulture, $"{megabytes / limit:0.000} {when}: {megabytes:0} MB (pages {pages:0}, heap {heap:0})"));
    }
}
