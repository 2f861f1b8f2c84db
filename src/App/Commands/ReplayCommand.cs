/*
 * Enters home first, which also waits for the player's data, and then starts the recorded fight.
 * With a window it runs until the player quits; with --headless it waits for the fight's end and
 * prints its state as JSON, or fails when the replay doesn't start.
 */
using System.CommandLine;
using System.Text.Json;
using Keepfall.Driving;
using Keepfall.Duels;
using Keepfall.Game;

namespace Keepfall.Commands;

static class ReplayCommand
{
    /// <summary>
    /// Seconds to wait for a headless replay's end; a window has no such limit.
    /// </summary>
    const double LongestReplay = 900;

    static readonly Argument<string> ReplayFile = new("file") { Description = "A file of the folder Replay in the player's folder." };

    static readonly Option<bool> Headless = new("--headless") { Description = "Shows nothing, and prints how the replay ended." };

    public static Command Create()
    {
        var command = new Command("replay", "Shows a recorded fight.") { ReplayFile, Headless };
        command.SetAction(static line => GameHost.Run(CommonOptions.Read(line) with { Window = !line.GetValue(Headless), IsWatched = true }, async game =>
        {
            await game.EnterHome();
            var plays = NFFightSave.Replay(line.GetRequiredValue(ReplayFile));
            if (!line.GetValue(Headless))
            {
                await game.UntilQuit();
                return;
            }
            if (!plays) throw new StepFailedException("the replay can't be played");
            // The pattern doesn't match null, so once this returns there is a fight for the next
            // line to read.
            await game.Until(static () => NFFight.current is { fightEnd: true }, "the replay's end", LongestReplay);
            Console.WriteLine(JsonSerializer.Serialize(FightState.Of(NFFight.current!)));
        }));
        return command;
    }
}
