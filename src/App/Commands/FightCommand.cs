using System.CommandLine;
using Keepfall.Game;

namespace Keepfall.Commands;

static class FightCommand
{
    public static Command Create()
    {
        var command = new Command("fight", "Logs in and starts the practice fight. Without --data it is a new player's, and nothing is kept.")
        {
            CommonOptions.Data, CommonOptions.Seed, CommonOptions.Player, CommonOptions.Server, CommonOptions.Size,
        };
        PictureOptions.AddTo(command);
        command.SetAction(line => PictureOptions.Show(line, CommonOptions.Read(line), async game =>
        {
            await game.EnterHome();
            LoadingConfig.TrainingGround(GamePara.FIGHT_TYPE_SINGLE, startFight: true);
            await game.Until(() => NFFight.current is { startCloseMask: true }, "the fight");
        }));
        return command;
    }
}
