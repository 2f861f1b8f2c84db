using System.Net.Http.Json;
using System.Net.Sockets;
using System.Text.Json;

namespace Keepfall.LocalServer;

/// <summary>Joining servers that run elsewhere.</summary>
public static class RemoteServer
{
    public const int DefaultPort = 7460;

    internal const string SettingsPage = "/client-settings";

    const string Scheme = "http://";

    /// <summary>Where nothing listens, the player hears of it soon. A server that has only just started on a busy machine gets more time.</summary>
    static readonly TimeSpan connectTimeout = TimeSpan.FromSeconds(10), answerTimeout = TimeSpan.FromSeconds(40);

    /// <summary>The server that a player means, in one form for all ways to type it.</summary>
    /// <param name="typed">A host, with or without a port and "http://".</param>
    /// <exception cref="IOException">It is no address; the message is for the player.</exception>
    public static Uri Find(string typed)
    {
        var name = typed.StartsWith(Scheme, StringComparison.OrdinalIgnoreCase) ? typed[Scheme.Length..] : typed;
        name = name.TrimEnd('/');
        if (!name.Contains(':')) name += ":" + DefaultPort;
        return Uri.TryCreate(Scheme + name, UriKind.Absolute, out var server)
            && server is { PathAndQuery: "/", UserInfo: "", Fragment: "", HostNameType: UriHostNameType.Dns or UriHostNameType.IPv4 }
            ? server
            : throw new IOException($"{typed} 不是服务器地址。\n请输入主机名和端口，例如 192.168.1.5:{DefaultPort}");
    }

    /// <summary>The name of the folder for a server.</summary>
    /// <param name="typed">See <see cref="Find"/>.</param>
    public static string FolderOf(string typed)
    {
        var server = Find(typed);
        return $"{server.IdnHost},{server.Port}";
    }

    /// <summary>Asks a server for its settings. A failure is an <see cref="IOException"/> worded for the player.</summary>
    /// <param name="typed">See <see cref="Find"/>.</param>
    public static Dictionary<string, string> ClientSettings(string typed)
    {
        var server = Find(typed);
        try
        {
            // By number from here on: whoever owns a name could let it lead into the player's own network later.
            var address = $"{Scheme}{HostAddress.Find(server.Host)}:{server.Port}";
            using var http = new HttpClient(new SocketsHttpHandler { UseProxy = false, AllowAutoRedirect = false, ConnectTimeout = connectTimeout })
            {
                Timeout = answerTimeout,
                MaxResponseContentBufferSize = 1 << 16,
            };
            var told = Task.Run(() => http.GetFromJsonAsync<Dictionary<string, string?>>(address + SettingsPage)).GetAwaiter().GetResult();
            return HostSettings.Read(told ?? []).At(address);
        }
        catch (Exception e)
            when (e is HttpRequestException or SocketException or TaskCanceledException or JsonException or NotSupportedException or IOException)
        {
            throw new IOException($"无法加入服务器 {typed}\n{e.Message}", e);
        }
    }
}
