using System.Diagnostics;
using System.Text;
using Keepfall.Commands;

namespace Keepfall.Driving;

/// <summary>Runs a script's game in a process of its own, so that "restart" can really kill it and go on with a new one.</summary>
sealed class ScriptSupervisor(TextReader script, string name, GameOptions options, string? studioPage)
{
    int lineNumber;
    bool failed;

    public static int Run(TextReader script, string name, GameOptions options, string? studioPage)
    {
        using var temporary = options.Data is null ? new TemporaryFolder() : null;
        var supervisor = new ScriptSupervisor(script, name, options with { Data = options.Data ?? temporary!.Path }, studioPage);
        while (supervisor.PlayUntilRestart()) { }
        return supervisor.failed ? 1 : 0;
    }

    /// <param name="isShared">See <see cref="SharedScript"/>.</param>
    public static ProcessStartInfo StartInfo(string name, GameOptions options, string? studioPage = null, bool isShared = false)
    {
        (string Name, object? Value)[] given =
        [
            (ScriptCommand.Supervised.Name, true),
            (ScriptCommand.Shared.Name, isShared),
            (ScriptCommand.Page.Name, studioPage),
            (ScriptCommand.Begin.Name, options.Begin),
            (CommonOptions.Data.Name, options.Data),
            (CommonOptions.Seed.Name, options.Seed),
            (CommonOptions.Player.Name, options.Player),
            (CommonOptions.Server.Name, options.Server),
            (CommonOptions.Was.Name, options.Was),
            (CommonOptions.Window.Name, options.Window),
            (CommonOptions.Size.Name, options.Size is var (width, height) ? $"{width}x{height}" : null),
        ];
        var start = OwnProgram.StartInfo(["script", name], given);
        start.RedirectStandardInput = true;
        start.StandardInputEncoding = new UTF8Encoding(false);
        return start;
    }

    /// <summary>False when the script has ended or a step has failed.</summary>
    bool PlayUntilRestart()
    {
        using var game = Process.Start(StartInfo(name, options, studioPage))!;
        var feeding = Task.Run(() => Feed(game.StandardInput));
        while (game.StandardOutput.ReadLine() is { } output)
        {
            if (!output.StartsWith(ScriptPlayer.ReadyToDie, StringComparison.Ordinal))
            {
                Console.WriteLine(output);
                continue;
            }
            failed |= output != ScriptPlayer.ReadyToDie + 0;
            game.Kill();
            game.WaitForExit();
            feeding.Wait();
            return true;
        }
        game.WaitForExit();
        failed |= game.ExitCode != 0;
        return false;
    }

    /// <summary>Passes the lines on as they come, up to a "restart".</summary>
    void Feed(StreamWriter game)
    {
        try
        {
            while (script.ReadLine() is { } text)
            {
                lineNumber++;
                var line = new ScriptLine(text);
                if (line.Verb.Length == 0) continue;
                game.WriteLine($"{lineNumber}\t{text}");
                if (line.Verb == "restart") return;
            }
            game.Close();
        }
        catch (Exception e) when (e is IOException or StepFailedException)
        {
            // The game has ended, or will at this line, and says why itself.
        }
    }
}
