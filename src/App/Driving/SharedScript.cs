using System.Diagnostics;
using System.Net;
using Keepfall.ContentBuilder;
using Keepfall.Engine;

namespace Keepfall.Driving;

/// <summary>
/// Plays a script with several clients on one server. Each line begins with the name of the client that it is for, and the others go on meanwhile.
/// </summary>
sealed class SharedScript(string name, GameOptions options) : IDisposable
{
    readonly Dictionary<string, Process> clients = [];

    public static int Run(TextReader lines, string name, string[] clients, GameOptions options)
    {
        using var folder = new TemporaryFolder();
        Files.Data = options.Data ?? folder.Path;
        ProjectContent.Open(Console.Error.WriteLine);
        using var peers = Servers.Host(options, new(IPAddress.Loopback, 0), development: true, till: true, static _ => { });
        using var script = new SharedScript(name, options with { Server = peers.LoginAddress });
        foreach (var client in clients) script.Start(client);
        for (var number = 1; lines.ReadLine() is { } text; number++)
            if (!script.Play(number, text)) return 1;
        return script.End() ? 0 : 1;
    }

    public void Dispose()
    {
        foreach (var client in clients.Values)
        {
            if (!client.HasExited) client.Kill();
            client.Dispose();
        }
    }

    /// <summary>Each run has a server at another port, with the same players.</summary>
    void Start(string client)
    {
        var folder = Path.Combine(Files.Data, client);
        var own = options with { Data = folder, Was = PlayerFolder.JoinedFrom(folder).FirstOrDefault() };
        clients[client] = Process.Start(ScriptSupervisor.StartInfo(name, own, isShared: true))!;
    }

    /// <summary>False when the line has failed; its client has said why.</summary>
    bool Play(int number, string text)
    {
        if (new ScriptLine(text) is not { Verb: { Length: > 0 } verb }) return true;
        var player = verb.TrimEnd(':');
        if (!clients.TryGetValue(player, out var client))
        {
            Console.Error.WriteLine($"error: {name}:{number}: begin the line with one of {string.Join(' ', clients.Keys.Select(static name => name + ":"))}");
            return false;
        }
        client.StandardInput.WriteLine($"{number}\t{text[(text.IndexOf(':') + 1)..]}");
        while (client.StandardOutput.ReadLine() is { } output)
        {
            if (output == ScriptPlayer.LineDone) return true;
            if (output.StartsWith(ScriptPlayer.ReadyToDie, StringComparison.Ordinal))
            {
                client.Kill();
                client.WaitForExit();
                client.Dispose();
                Start(player);
                return output == ScriptPlayer.ReadyToDie + 0;
            }
            Console.WriteLine(output);
        }
        return false;
    }

    /// <summary>True when no client has logged an error.</summary>
    bool End()
    {
        foreach (var client in clients.Values) client.StandardInput.Close();
        foreach (var client in clients.Values) client.WaitForExit();
        return clients.Values.All(static client => client.ExitCode == 0);
    }
}
