/*
 * Logs in to the game, starts a practice fight or a ball game, and hands over to PictureOptions
 * once the fight is under way. Create only builds the command; the steps run later, inside the
 * game that PictureOptions.Show is given the options for.
 */
using System.CommandLine;
using Keepfall.Game;

namespace Keepfall.Commands;

static class FightCommand
{
    static readonly Option<string> Type = new("--type") { Description = "deadball searches for a ball game instead.", HelpName = "TYPE" };

    static FightCommand() => Type.AcceptOnlyFromAmong(GamePara.FIGHT_TYPE_SINGLE, GamePara.FIGHT_TYPE_DEADBALL);

    public static Command Create()
    {
        var command = new Command("fight", "Logs in and starts the practice fight. Without --data it is a new player's, and nothing is kept.")
        {
            Type, CommonOptions.Data, CommonOptions.Seed, CommonOptions.Player, CommonOptions.Server, CommonOptions.Was, CommonOptions.Size,
        };
        PictureOptions.AddTo(command);
        command.SetAction(line => PictureOptions.Show(line, CommonOptions.Read(line), async game =>
        {
            // The order matters: the fight is started from home, and the wait needs a fight to
            // have been asked for. An omitted --type is null and so leads to the practice fight.
            await game.EnterHome();
            await (line.GetValue(Type) == GamePara.FIGHT_TYPE_DEADBALL ? game.DeadBall() : game.Practice());
            await game.Until(() => NFFight.current is { startCloseMask: true }, "the fight");
        }));
        return command;
    }
}
