using System.CommandLine;
using Keepfall.Driving;

namespace Keepfall.Commands;

/// <summary>The options of commands that show one thing: in a window, or as a picture file.</summary>
static class PictureOptions
{
    public static readonly Option<string> Shot = new("--shot") { Description = "Saves a picture and ends.", HelpName = "FILE" };

    static readonly Option<double> After = new("--after") { Description = "When to take the picture.", HelpName = "SECONDS", DefaultValueFactory = _ => 1 };

    static readonly Option<string[]> Clicks = new("--click") { Description = "First clicks this; may be given several times.", HelpName = "TARGET" };

    public static void AddTo(Command command)
    {
        command.Add(Shot);
        command.Add(After);
        command.Add(Clicks);
    }

    /// <param name="goThere">Drives the game to the screen that is to be shown.</param>
    public static int Show(ParseResult line, GameOptions options, Func<GameHost, Task>? goThere = null)
    {
        var file = line.GetValue(Shot);
        return GameHost.Run(options with { Window = file is null, IsWatched = true }, async game =>
        {
            if (goThere is not null) await goThere(game);
            foreach (var target in line.GetValue(Clicks) ?? []) await game.Hand.Click(Target.Parse(target));
            if (file is null)
            {
                await game.UntilQuit();
                return;
            }
            await game.Wait(line.GetValue(After));
            game.SavePicture(file);
        });
    }
}
