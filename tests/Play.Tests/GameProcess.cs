using System.Diagnostics;
using Keepfall.ContentBuilder;

namespace Keepfall.Play.Tests;

/// <summary>Runs the program as the commands do, from the root of the work tree.</summary>
static class GameProcess
{
    static readonly TimeSpan Limit = TimeSpan.FromMinutes(10);

    /// <summary>Gives the exit code and all that was printed. A window opens on a virtual screen where there is no real one.</summary>
    public static async Task<(int Code, string Output)> Run(string input, params string[] arguments)
    {
        string[] words = ["dotnet", Path.Combine(AppContext.BaseDirectory, "Keepfall.dll"), .. arguments];
        // Without this file the virtual screen makes a folder for it. Now and then it fails to delete that, and hides the game's exit code.
        var key = Path.Combine(Path.GetTempPath(), $"keepfall-{Guid.NewGuid():N}.xauth");
        if (arguments.Contains("--window") && OperatingSystem.IsLinux()) words = ["xvfb-run", "-a", "-f", key, .. words];
        // A country that writes numbers and times in its own way.
        var result = await Run(input, new ProcessStartInfo(words[0], words[1..]) { Environment = { ["LC_ALL"] = "sv_SE.UTF-8" } });
        File.Delete(key);
        return result;
    }

    /// <summary>Does the same for another program.</summary>
    public static async Task<(int Code, string Output)> Run(string input, ProcessStartInfo start)
    {
        start.WorkingDirectory = ProjectContent.Root;
        start.RedirectStandardInput = start.RedirectStandardOutput = start.RedirectStandardError = true;
        using var process = Process.Start(start)!;
        using var limit = new CancellationTokenSource(Limit);
        using var kill = limit.Token.Register(() => process.Kill(entireProcessTree: true));
        var printed = Task.WhenAll(process.StandardOutput.ReadToEndAsync(), process.StandardError.ReadToEndAsync());
        await process.StandardInput.WriteAsync(input);
        process.StandardInput.Close();
        await process.WaitForExitAsync();
        return (process.ExitCode, string.Concat(await printed));
    }

    /// <summary>Starts the servers alone, and gives the address to join them at. The caller kills the process.</summary>
    /// <param name="port">0 takes a free one.</param>
    public static Process Serve(string folder, out string address, int port = 0)
    {
        string[] words =
            [Path.Combine(AppContext.BaseDirectory, "Keepfall.dll"), "serve", "--listen", $"127.0.0.1:{port}", "--data", folder, "--player", "new"];
        var server = Process.Start(new ProcessStartInfo("dotnet", words) { RedirectStandardOutput = true })!;
        address = (server.StandardOutput.ReadLine() ?? throw new IOException("The server didn't start.")).Split(' ')[^1];
        return server;
    }
}
