using Keepfall.Engine;

namespace Keepfall.Driving;

/// <summary>Plays the lines that a <see cref="ScriptSupervisor"/> writes to standard input, each after its number and a tab.</summary>
static class ScriptPlayer
{
    /// <summary>Written to standard output when the script has come to a "restart" without a failure.</summary>
    public const string ReadyToDie = "\u0004restart";

    /// <summary>Written after each line of a shared script, so that the next one can be for another client.</summary>
    public const string LineDone = "\u0004done";

    /// <summary>Seconds before "list" and "shot" in which screens finish opening. Right after a "wait SECONDS" it isn't added.</summary>
    const double Settle = .6;

    public static async Task Play(GameHost game, string script)
    {
        GameHost.PrintPages();
        var settled = false;
        using var input = new StreamReader(Console.OpenStandardInput());
        while ((game.IsShared ? await game.Await(Task.Run(input.ReadLine)) : input.ReadLine())?.Split('\t', 2) is [var number, var text])
        {
            var line = new ScriptLine(text);
            var errors = game.Errors;
            try
            {
                if (App.Quitting && line.Verb != "restart") throw new StepFailedException("the game has quit");
                var looks = line.Verb is "list" or "shot";
                if (looks && !settled) await game.Wait(Settle);
                await Steps.Run(game, line);
                settled = looks || line is { Verb: "wait", Arguments: [var seconds] } && ScriptLine.Number(seconds) is not null;
            }
            catch (StepFailedException e)
            {
                throw new StepFailedException($"{script}:{number}: {line}: {e.Message}\n{ScreenList.Of(new Sight())}");
            }
            if (game.Errors > errors) Console.Error.WriteLine($"{script}:{number}: {line}: the error above was logged during this step");
            if (line.Verb != "restart")
            {
                if (game.IsShared) Console.WriteLine(LineDone);
                continue;
            }
            Console.WriteLine(ReadyToDie + game.Errors);
            Thread.Sleep(Timeout.Infinite);
        }
    }
}
