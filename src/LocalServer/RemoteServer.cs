using System.Net.Http.Json;
using System.Text.Json;

namespace Keepfall.LocalServer;

/// <summary>Joining servers that run elsewhere.</summary>
public static class RemoteServer
{
    public const int DefaultPort = 7460;

    internal const string SettingsPage = "/client-settings";

    /// <summary>Where nothing listens, the player hears of it soon. A server that has only just started on a busy machine gets more time.</summary>
    static readonly TimeSpan connectTimeout = TimeSpan.FromSeconds(10), answerTimeout = TimeSpan.FromSeconds(40);

    /// <summary>The setting with the <see cref="ProgramFingerprint"/> of the server.</summary>
    internal const string Program = "program";

    /// <summary>Asks a server for its <see cref="LocalPeers.ClientSettings"/>. A failure is an <see cref="IOException"/> worded for the player.</summary>
    /// <param name="address">A host, with or without a port and a scheme.</param>
    public static Dictionary<string, string> ClientSettings(string address)
    {
        try
        {
            var url = address.Contains("://") ? address : $"http://{address}{(address.Contains(':') ? "" : ":" + DefaultPort)}";
            using var http = new HttpClient(new SocketsHttpHandler { UseProxy = false, ConnectTimeout = connectTimeout })
            {
                Timeout = answerTimeout,
                MaxResponseContentBufferSize = 1 << 16,
            };
            var settings = Task.Run(() => http.GetFromJsonAsync<Dictionary<string, string>>(new Uri(new Uri(url), SettingsPage))).GetAwaiter().GetResult();
            if (settings?.ContainsKey("content_address") != true) throw new JsonException("This is no Keepfall server.");
            if (settings.GetValueOrDefault(Program) == ProgramFingerprint.Value) return settings;
            throw new IOException($"服务器 {address} 的游戏版本和你的不同。\n请大家都更新到同一个版本，再一起玩。");
        }
        catch (Exception e) when (e is HttpRequestException or TaskCanceledException or JsonException or UriFormatException or NotSupportedException)
        {
            throw new IOException($"无法连接服务器 {address}\n{e.Message}", e);
        }
    }
}
