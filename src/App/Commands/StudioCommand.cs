/*
 * Opens a studio page as the host's first scene, both for the studio command, which shows it in a
 * window or saves a picture, and for scripts run with --studio.
 */
using System.CommandLine;
using Keepfall.Studio;

namespace Keepfall.Commands;

static class StudioCommand
{
    public static Command Create()
    {
        var name = new Argument<string>("NAME") { Description = "What to show; without it there is a list.", Arity = ArgumentArity.ZeroOrOne };
        var detail = new Argument<string>("DETAIL") { Description = "A look, an effect or an animation of it.", Arity = ArgumentArity.ZeroOrOne };
        var command = new Command("studio", "Shows a template, rig, effect, sprite or tree by itself.") { name, detail };
        PictureOptions.AddTo(command);
        command.SetAction(line => PictureOptions.Show(line, Showing(CommonOptions.Read(line), line.GetValue(name) ?? "", line.GetValue(detail) ?? "")));
        return command;
    }

    /// <summary>
    /// The page opens when FirstScene is called, not here, and the options that aren't named stay
    /// as they came.
    /// </summary>
    public static GameOptions Showing(GameOptions options, string name, string detail = "") =>
        options with { FirstScene = () => StudioScreen.Open(name, detail), ToleratesMistakes = true };
}
