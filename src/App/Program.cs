using Keepfall;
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
try
{
    using var window = new DesktopWindow("Keepfall", line.Width, line.Height, () => Opening.Run(line), line.Shot);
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
