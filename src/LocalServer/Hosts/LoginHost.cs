using System.Collections;
using System.Net;
using System.Net.Sockets;
using System.Text;

namespace Keepfall.LocalServer;

/// <summary>The login server: HTTP with JSON, on this machine.</summary>
sealed class LoginHost : IDisposable
{
    const int LongestBody = 1 << 20;

    readonly LocalPeers peers;
    readonly HttpListener listener;
    readonly Dictionary<string, Func<Hashtable, Hashtable>> pages;

    public LoginHost(LocalPeers peers, int port)
    {
        this.peers = peers;
        pages = new() { ["/user/login"] = Login };
        listener = Listen(port, out var address);
        Address = address;
        _ = Serve();
    }

    public string Address { get; }

    public void Dispose() => listener.Close();

    /// <summary>The platform's listener can't choose a port itself, and a free one may be taken in the meantime.</summary>
    static HttpListener Listen(int port, out string address)
    {
        for (var attempt = 0; ; attempt++)
        {
            address = $"http://localhost:{(port == 0 ? FreePort() : port)}";
            var listener = new HttpListener { Prefixes = { address + "/" } };
            try
            {
                listener.Start();
                return listener;
            }
            catch (HttpListenerException) when (port == 0 && attempt < 10)
            {
                listener.Close();
            }
        }
    }

    static int FreePort()
    {
        using var probe = new TcpListener(IPAddress.Loopback, 0);
        probe.Start();
        return ((IPEndPoint)probe.LocalEndpoint).Port;
    }

    async Task Serve()
    {
        try
        {
            while (true) _ = Answer(await listener.GetContextAsync().ConfigureAwait(false));
        }
        catch (Exception e) when (e is HttpListenerException or ObjectDisposedException or InvalidOperationException)
        {
            // stopped
        }
    }

    async Task Answer(HttpListenerContext context)
    {
        using var response = context.Response;
        try
        {
            if (!pages.TryGetValue(context.Request.Url!.AbsolutePath, out var page))
            {
                response.StatusCode = 404;
                return;
            }
            if (context.Request.ContentLength64 is < 0 or > LongestBody)
            {
                response.StatusCode = 413;
                return;
            }
            using var body = new StreamReader(context.Request.InputStream, Encoding.UTF8);
            var question = HashtableTool.JsonToHashtable(await body.ReadToEndAsync().ConfigureAwait(false)) ?? [];
            var answer = Encoding.UTF8.GetBytes(HashtableTool.ToCompactJson(page(question)));
            response.ContentType = "application/json";
            await response.OutputStream.WriteAsync(answer).ConfigureAwait(false);
        }
        catch (Exception e)
        {
            Log.Error($"the login server: {e.Message}");
        }
    }

    Hashtable Login(Hashtable question)
    {
        var account = HashtableTool.GetVal(question, "sdkid", "");
        var token = HashtableTool.GetVal(question, "accessToken", "");
        if (account.Length == 0 || token.Length == 0) return new Hashtable { ["code"] = 1, ["msg"] = "请先登录账号" };
        var player = peers.Accounts.Login(account, HashtableTool.GetVal(question, "cName", ""), token);
        return new Hashtable
        {
            ["code"] = 0,
            ["userid"] = player.Id,
            ["subid"] = player.Ticket!.SubId,
            ["server"] = $"{IPAddress.Loopback}:{peers.GamePort}",
        };
    }
}
