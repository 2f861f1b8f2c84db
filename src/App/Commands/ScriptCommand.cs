using System.CommandLine;
using Keepfall.Driving;

namespace Keepfall.Commands;

static class ScriptCommand
{
    /// <summary>Tells a process that a <see cref="ScriptSupervisor"/> started it.</summary>
    public static readonly Option<bool> Supervised = new("--supervised") { Hidden = true };

    public static readonly Option<string> Page = new("--studio") { Description = "Plays on a page of the studio instead of the game.", HelpName = "NAME" };

    public static Command Create()
    {
        var file = new Argument<string>("FILE") { Description = "The script; - reads standard input." };
        var command = new Command("script", "Plays the game by the lines of a script:\n" + Steps.Help) { file, CommonOptions.Window, Page, Supervised };
        command.SetAction(line =>
        {
            var options = CommonOptions.Read(line);
            var name = line.GetRequiredValue(file);
            var page = line.GetValue(Page);
            if (!line.GetValue(Supervised)) return ScriptSupervisor.Run(name, options, page);
            if (page is not null) options = StudioCommand.Showing(options, page);
            return GameHost.Run(options, game => ScriptPlayer.Play(game, name));
        });
        return command;
    }
}
