/*
 * Hosts the servers without a game and keeps the process alive until SIGINT or SIGTERM. Run sets
 * up the console and the log, opens the player folder and the content, and then hosts the peers.
 * Serve blocks meanwhile; when it returns, the using declarations dispose the peers first and the
 * folder after them. Failures of files, sockets or access rights are logged and give exit code 1.
 */
using System.CommandLine;
using System.CommandLine.Parsing;
using System.Net;
using System.Net.Sockets;
using System.Runtime.InteropServices;
using Keepfall.ContentBuilder;
using Keepfall.Engine;
using Keepfall.LocalServer;

namespace Keepfall.Commands;

/// <summary>The servers alone, so that friends can meet on one.</summary>
static class ServeCommand
{
    static readonly Option<IPEndPoint> Listen = new("--listen")
    {
        Description = "Where to listen; 0.0.0.0:PORT lets other machines in. The next port is used too, by TCP and UDP.",
        HelpName = "ADDRESS:PORT",
        DefaultValueFactory = _ => new(IPAddress.Loopback, RemoteServer.DefaultPort),
        CustomParser = ParseEndPoint,
    };

    static readonly Option<bool> Development = new("--development") { Description = "Answers the calls of the developer tools too." };

    static readonly Option<bool> Till = new("--till") { Description = "Sells the goods that are priced in yuan, for the play money in each player's purse." };

    public static Command Create()
    {
        var command = new Command("serve", "Runs the servers alone, until Ctrl+C. Others join with --server.") { Listen, Development, Till };
        command.SetAction(Run);
        return command;
    }

    static int Run(ParseResult line)
    {
        LastingConsole.Use();
        var options = CommonOptions.ReadForPlayers(line);
        // Attached before the try block, so that the error logged in its catch reaches stderr too.
        // Info is dropped, and TrimEnd removes the line break that an empty stack leaves.
        Log.Written += static (text, stack, kind) =>
        {
            if (kind != LogKind.Info) Console.Error.WriteLine($"{text}\n{stack}".TrimEnd());
        };
        try
        {
            // A folder of its own, so that the host can play on the same machine.
            using var folder = new PlayerFolder(options.Data ?? Path.Combine(PlayerFolder.Default, "serve"));
            var mistakes = ProjectContent.Open(static text => Console.Error.WriteLine("  " + text));
            // Thrown as an IOException so that the catch below reports mistakes in the content
            // like a failed file, before the servers are hosted.
            if (mistakes.Count > 0) throw new IOException(string.Join('\n', mistakes));
            using var peers = Servers.Host(options, line.GetRequiredValue(Listen), line.GetValue(Development), line.GetValue(Till), Console.WriteLine);
            // Not awaited, so that the servers can be joined while it still runs.
            _ = Task.Run(LocalPeers.WarmUp);
            Serve(peers);
            return 0;
        }
        catch (Exception e) when (e is IOException or SocketException or UnauthorizedAccessException)
        {
            Log.Error("The servers can't start: " + e.Message);
            return 1;
        }
    }

    static void Serve(LocalPeers peers)
    {
        using var stop = new ManualResetEventSlim();
        using var interrupt = PosixSignalRegistration.Create(PosixSignal.SIGINT, Stop);
        using var terminate = PosixSignalRegistration.Create(PosixSignal.SIGTERM, Stop);
        var address = new Uri(peers.LoginAddress);
        var host = peers.Options.Listen.Address.Equals(IPAddress.Any) ? Dns.GetHostName() : address.Host;
        Console.WriteLine($"Serving from {Files.Data}. Join with: {(ProjectContent.HasSources ? "./play" : "Keepfall")} --server {host}:{address.Port}");
        stop.Wait();

        void Stop(PosixSignalContext signal)
        {
            // Without this the runtime would go on to end the process, and the using declarations
            // in Run wouldn't get to dispose the peers and the folder.
            signal.Cancel = true;
            stop.Set();
        }
    }

    static IPEndPoint? ParseEndPoint(ArgumentResult given)
    {
        var text = given.Tokens[0].Value;
        // TryParse also takes an address without a port, as port 0, hence the test for a colon. An
        // IPv6 address has colons too, and is refused by its family. The port after the given one
        // must exist as well, so 65534 passes and 65535 doesn't.
        if (IPEndPoint.TryParse(text.Replace("localhost", "127.0.0.1"), out var point) && text.Contains(':')
            && point is { AddressFamily: AddressFamily.InterNetwork, Port: < IPEndPoint.MaxPort })
            return point;
        given.AddError($"--listen: {text} is no IPv4 address and port such as 0.0.0.0:{RemoteServer.DefaultPort}");
        return null;
    }
}
