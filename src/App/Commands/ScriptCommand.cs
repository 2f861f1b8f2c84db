/*
 * Plays a script in two roles that share one command. Started by a user, it goes to Lead, which
 * opens the script and passes it to ScriptSupervisor, or to SharedScript when clients are named. A
 * process started with --supervised runs the game host itself and hands the script's name to
 * ScriptPlayer. The exit code is what the chosen path returns.
 */
using System.CommandLine;
using System.CommandLine.Parsing;
using System.Globalization;
using Keepfall.Driving;

namespace Keepfall.Commands;

static class ScriptCommand
{
    /// <summary>Tells a process that a <see cref="ScriptSupervisor"/> started it.</summary>
    public static readonly Option<bool> Supervised = new("--supervised") { Hidden = true };

    /// <summary>The process is a client of a <see cref="SharedScript"/>.</summary>
    public static readonly Option<bool> Shared = new("--shared") { Hidden = true };

    public static readonly Option<DateTime?> Begin = new("--at")
    {
        Description = "What the servers' clock shows when a new save begins (2026-12-27 15:00).", HelpName = "TIME", CustomParser = ParseTime,
    };

    static readonly Option<string> Clients = new("--clients")
    {
        Description = "Plays with several clients on a server of their own. Each line begins with the one that it is for: ann: home", HelpName = "ann,bob",
    };

    public static readonly Option<string> Page = new("--studio") { Description = "Plays on a page of the studio instead of the game.", HelpName = "NAME" };

    /// <summary>Festivals, opponents and chance hang on the date, so a script begins on the same one each time.</summary>
    static readonly DateTime usualBegin = new(2026, 12, 27, 15, 0, 0);

    public static Command Create()
    {
        var file = new Argument<string>("FILE") { Description = "The script; - reads standard input. Its lines are:\n" + Steps.Help };
        // Supervised and Shared don't show in the help, but must be added like the rest, or the
        // parser wouldn't recognise them in a started process.
        var command = new Command("script", "Plays the game by the lines of a script; script --help lists them.")
        {
            file, CommonOptions.Window, Begin, Page, Clients, Supervised, Shared,
        };
        command.SetAction(line =>
        {
            var options = CommonOptions.Read(line) with { Begin = line.GetValue(Begin) ?? usualBegin };
            var name = line.GetRequiredValue(file);
            var page = line.GetValue(Page);
            // Without --clients the list is null, which Lead takes as a single game; ann,bob gives
            // two names.
            if (!line.GetValue(Supervised)) return Lead(name, line.GetValue(Clients)?.Split(','), options, page);
            // Has to come before the host runs, since it replaces the options' first scene with
            // the page.
            if (page is not null) options = StudioCommand.Showing(options, page);
            return GameHost.Run(options, game =>
            {
                game.IsShared = line.GetValue(Shared);
                return ScriptPlayer.Play(game, name);
            });
        });
        return command;
    }

    /// <summary>Reads the script and hands its lines to games in processes of their own.</summary>
    static int Lead(string file, string[]? clients, GameOptions options, string? page)
    {
        var isInput = file == "-";
        // Checked before opening, so that a wrong name gives a short message and exit code 1
        // instead of an exception. Standard input has no file to check.
        if (!isInput && !File.Exists(file))
        {
            Console.Error.WriteLine($"error: there is no script {file}");
            return 1;
        }
        using var script = isInput ? new StreamReader(Console.OpenStandardInput()) : new StreamReader(file);
        var name = isInput ? "input" : file;
        return clients is null ? ScriptSupervisor.Run(script, name, options, page) : SharedScript.Run(script, name, clients, options);
    }

    static DateTime? ParseTime(ArgumentResult given)
    {
        var text = given.Tokens[0].Value;
        // The invariant culture reads a date the same way on each machine: 03/04/2026 is March 4.
        // A date without a time means midnight.
        if (DateTime.TryParse(text, CultureInfo.InvariantCulture, out var time)) return time;
        // The error makes the parse fail, so the null below isn't taken for a missing --at, which
        // would bring the usual begin.
        given.AddError($"--at: {text} is no time such as 2026-12-27 15:00");
        return null;
    }
}
