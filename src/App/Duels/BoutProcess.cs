using System.ComponentModel;
using System.Diagnostics;
using System.Text.Json;
using Keepfall.Commands;
using Keepfall.Driving;
using Keepfall.Engine;
using Keepfall.LocalServer;

namespace Keepfall.Duels;

/// <summary>A <see cref="BoutClient"/> in a process of its own, which gives way to whoever plays on this machine.</summary>
sealed class BoutProcess : IBoutClient
{
    readonly Process process;
    volatile bool isReady;

    public BoutProcess()
    {
        var start = OwnProgram.StartInfo([BoutCommand.Name], (CommonOptions.Data.Name, Path.Combine(Files.Data, BoutCommand.Name)));
        start.RedirectStandardInput = start.RedirectStandardError = true;
        // It needs neither the threads nor the memory of a collector that works beside the game.
        start.Environment["DOTNET_gcConcurrent"] = "0";
        start.Environment["DOTNET_GCConserveMemory"] = "5";
        process = Process.Start(start)!;
        process.OutputDataReceived += (_, output) => isReady |= output.Data == BoutClient.Ready;
        process.ErrorDataReceived += static (_, output) =>
        {
            if (output.Data is { Length: > 0 } text) Log.Info("The client of a bout says: " + text);
        };
        process.BeginOutputReadLine();
        process.BeginErrorReadLine();
        Try(() => process.PriorityClass = ProcessPriorityClass.BelowNormal);
    }

    public bool IsReady => isReady;

    public bool HasEnded => process.HasExited;

    public void Play(BoutOrder order) => Try(() => process.StandardInput.WriteLine(JsonSerializer.Serialize(order)));

    public void Dispose()
    {
        process.Kill();
        process.Dispose();
    }

    /// <summary>The process may end at any moment. The server notices by <see cref="HasEnded"/>.</summary>
    static void Try(Action action)
    {
        try
        {
            action();
        }
        catch (Exception e) when (e is IOException or Win32Exception or InvalidOperationException)
        {
            Log.Info("The client of a bout has ended: " + e.Message);
        }
    }
}
