using System.Net;
using System.Net.Sockets;

namespace Keepfall.LocalServer;

/// <summary>Base of the servers that speak HTTP, on this machine.</summary>
abstract class WebHost : IDisposable
{
    readonly HttpListener listener;

    protected WebHost(int port)
    {
        listener = Listen(port, out var address);
        Address = address;
    }

    /// <summary>Without a slash at the end.</summary>
    public string Address { get; }

    public void Dispose() => listener.Close();

    /// <summary>Takes requests from now on.</summary>
    protected void Start() => _ = Serve();

    /// <summary>Fills the response. An error here is logged, and the client gets what there is.</summary>
    protected abstract Task Answer(HttpListenerRequest request, HttpListenerResponse response);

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
            await Answer(context.Request, response).ConfigureAwait(false);
        }
        catch (Exception e)
        {
            Log.Error($"{GetType().Name}: {e.Message}");
            // Where the answer has begun, the client sees that it breaks off.
            if (e is not HttpListenerException) context.Response.StatusCode = 500;
        }
    }
}
