using System.Net;
using Microsoft.AspNetCore.Hosting.Server;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Http.Features;
using Microsoft.AspNetCore.Server.Kestrel.Core;
using Microsoft.AspNetCore.Server.Kestrel.Transport.Sockets;
using Microsoft.Extensions.Logging.Abstractions;
using Microsoft.Extensions.Options;

namespace Keepfall.LocalServer;

/// <summary>One HTTP port for all services, each under its own root path. Kestrel runs without the generic host, which would slow the game's start.</summary>
sealed class WebHost : IHttpApplication<HttpContext>, IDisposable
{
    /// <summary>In bytes. The largest uploads are replays.</summary>
    const int LongestBody = 8 << 20;

    readonly KestrelServer kestrel;
    readonly (string Root, RequestDelegate Answer)[] services;

    /// <param name="services">The first whose root the request's path begins with answers. It sees the path without the root.</param>
    public WebHost(IPEndPoint endPoint, params (string Root, RequestDelegate Answer)[] services)
    {
        this.services = services;
        var options = new KestrelServerOptions { AddServerHeader = false, Limits = { MaxRequestBodySize = LongestBody } };
        ListenOptions? bound = null;
        options.Listen(endPoint, listen =>
        {
            listen.Protocols = HttpProtocols.Http1;
            bound = listen;
        });
        var transport = new SocketTransportFactory(Options.Create(new SocketTransportOptions()), NullLoggerFactory.Instance);
        kestrel = new KestrelServer(Options.Create(options), transport, NullLoggerFactory.Instance);
        Task.Run(() => kestrel.StartAsync(this, CancellationToken.None)).GetAwaiter().GetResult();
        Address = $"http://{new IPEndPoint(endPoint.Address.Equals(IPAddress.Any) ? IPAddress.Loopback : endPoint.Address, bound!.IPEndPoint!.Port)}";
    }

    /// <summary>Without a slash at the end.</summary>
    public string Address { get; }

    /// <summary>This server's address as the client of a request reached it. Addresses that are handed out start from it.</summary>
    public static string AddressFor(HttpRequest request) => $"{request.Scheme}://{request.Host}";

    public static Task WriteJson(HttpResponse response, object value)
    {
        response.ContentType = "application/json";
        return response.WriteAsync(HashtableTool.ToCompactJson(value));
    }

    /// <summary>Answers a question in JSON. Null stands for an unknown path, and a refusal becomes its "code" and "msg".</summary>
    public static async Task AnswerJson(HttpContext context, Func<Hashtable, object?> answer)
    {
        using var body = new StreamReader(context.Request.Body);
        var text = await body.ReadToEndAsync();
        object? value;
        try
        {
            value = answer(text.Length > 0 ? HashtableTool.JsonToHashtable(text) ?? [] : []);
        }
        catch (RefusedException e)
        {
            value = new { code = e.Code, msg = e.Message };
        }
        if (value is null) context.Response.StatusCode = StatusCodes.Status404NotFound;
        else await WriteJson(context.Response, Message.ValueOf(value)!);
    }

    public void Dispose() => kestrel.Dispose();

    public HttpContext CreateContext(IFeatureCollection contextFeatures) => new DefaultHttpContext(contextFeatures);

    public Task ProcessRequestAsync(HttpContext context)
    {
        foreach (var (root, answer) in services)
        {
            if (!context.Request.Path.StartsWithSegments(root, out var rest)) continue;
            context.Request.Path = rest;
            return answer(context);
        }
        context.Response.StatusCode = StatusCodes.Status404NotFound;
        return Task.CompletedTask;
    }

    /// <summary>Kestrel has answered an exception with an error status. A bad or broken request is the client's affair.</summary>
    public void DisposeContext(HttpContext context, Exception? exception)
    {
        if (exception is null or Microsoft.AspNetCore.Http.BadHttpRequestException or OperationCanceledException or ObjectDisposedException) return;
        Log.Error($"{context.Request.Method} {context.Request.Path}: {exception}");
    }
}
