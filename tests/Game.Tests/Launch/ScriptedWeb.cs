using System.Net;
using System.Net.Sockets;
using System.Text;

namespace Keepfall.Game.Tests;

/// <summary>A web server that gives its answers in turn, as they stand, and hangs up after each; the last one counts for all that follow.</summary>
public sealed class ScriptedWeb : IDisposable
{
    readonly TcpListener listener = new(IPAddress.Loopback, 0);
    readonly string[] answers;

    public ScriptedWeb(params string[] answers)
    {
        this.answers = answers;
        listener.Start();
        _ = Serve();
    }

    /// <summary>With a slash at the end.</summary>
    public string Address => $"http://{listener.LocalEndpoint}/";

    /// <summary>The heads of the requests that came.</summary>
    public List<string> Requests { get; } = [];

    public void Dispose() => listener.Dispose();

    async Task Serve()
    {
        try
        {
            while (true)
            {
                using var client = await listener.AcceptTcpClientAsync();
                var stream = client.GetStream();
                using var request = new StreamReader(stream);
                var head = new StringBuilder();
                while (await request.ReadLineAsync() is { Length: > 0 } line) head.AppendLine(line);
                lock (Requests) Requests.Add(head.ToString());
                await stream.WriteAsync(Encoding.UTF8.GetBytes(answers[Math.Min(Requests.Count, answers.Length) - 1]));
            }
        }
        catch (Exception e) when (e is SocketException or ObjectDisposedException or IOException)
        {
            // stopped
        }
    }
}
