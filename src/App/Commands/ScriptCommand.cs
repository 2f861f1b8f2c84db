using System.CommandLine;
using Keepfall.Driving;

namespace Keepfall.Commands;

static class ScriptCommand
{
    /// <summary>Tells a process that a <see cref="ScriptSupervisor"/> started it.</summary>
    public static readonly Option<bool> Supervised = new("--supervised") { Hidden = true };

    public static Command Create()
    {
        var file = new Argument<string>("FILE") { Description = "The script; - reads standard input." };
        var command = new Command("script", "Plays the game by the lines of a script:\n" + Steps.Help) { file, CommonOptions.Window, Supervised };
        command.SetAction(line =>
        {
            var options = CommonOptions.Read(line);
            var name = line.GetRequiredValue(file);
            if (!line.GetValue(Supervised)) return ScriptSupervisor.Run(name, options);
            return GameHost.Run(options, game => ScriptPlayer.Play(game, name));
        });
        return command;
    }
}
