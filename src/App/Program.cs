using Keepfall;
using Keepfall.ContentBuilder;
using Keepfall.Engine;
using Keepfall.Engine.Desktop;
using Microsoft.Xna.Framework.Graphics;

if (CommandLine.Read(args) is not { } line)
{
    Console.Error.WriteLine(CommandLine.Help);
    return 2;
}
Log.Written += (text, stack, kind) =>
{
    if (kind != LogKind.Info) Console.Error.WriteLine(stack.Length > 0 ? $"{text}\n{stack}" : text);
};
TaskScheduler.UnobservedTaskException += (_, e) => Log.Error($"Nobody waited for a task that failed: {e.Exception.InnerException}");
Files.Data = ProjectContent.PlayerData;
Settings.Open(Path.Combine(Files.Data, "settings.json"));
try
{
    var opening = new Opening(line);
    using var window = new DesktopWindow("Keepfall", line.Width, line.Height, opening.Run, line.Shot) { Splash = opening.Splash };
    opening.WaitForBuild();
    window.Run();
    return 0;
}
catch (NoDisplayException e)
{
    Console.Error.WriteLine(e.Message);
    return 1;
}
catch (NoSuitableGraphicsDeviceException e)
{
    Console.Error.WriteLine($"No graphics card or driver was found that can show the game (OpenGL 2.1 is needed): {e.InnerException?.Message ?? e.Message}");
    return 1;
}
