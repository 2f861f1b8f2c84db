/*
 * Builds the root command and picks one of three starts from the parsed line: a named scene, a
 * picture taken at home, or the normal game. Each ends in PictureOptions.Show, which runs the host
 * and either waits for the player to quit or saves the file.
 */
using System.CommandLine;
using Keepfall.Engine;
using Keepfall.Game;

namespace Keepfall.Commands;

/// <summary>The program without a command: the game as players start it.</summary>
static class PlayCommand
{
    public static RootCommand Create()
    {
        var scene = new Argument<string>("SCENE")
        {
            Description = "Goes straight to this scene, without launcher and servers. A picture begins at home.", Arity = ArgumentArity.ZeroOrOne,
        };
        var command = new RootCommand("Keepfall. Without a command it starts the game.")
        {
            scene, CommonOptions.Data, CommonOptions.Seed, CommonOptions.Player, CommonOptions.Server, CommonOptions.Was, CommonOptions.Size,
        };
        PictureOptions.AddTo(command);
        command.SetAction(line =>
        {
            // Tested first, so a scene given together with --shot is pictured there instead of at
            // home.
            if (line.GetValue(scene) is { } name) return PictureOptions.Show(line, CommonOptions.ReadForPlayers(line) with { FirstScene = () => Load(name) });
            if (line.GetValue(PictureOptions.Shot) is not null) return PictureOptions.Show(line, CommonOptions.Read(line), static game => game.EnterHome());
            WindowsConsole.CloseOwn();
            var options = CommonOptions.ReadForPlayers(line);
            return PictureOptions.Show(line, options with { Data = options.Data ?? PlayerFolder.Default });
        });
        return command;
    }

    static void Load(string scene)
    {
        // Throws now for an unknown name; the scene itself changes in the next frame.
        Assets.Load<Template>("ui", "scenes", scene);
        // Set before the change of scene, so that it's in place when the new scene first runs.
        MainUIManager.enterPlayer = static () => SamplePlayer.Enter();
        Scenes.Load(scene);
    }
}
