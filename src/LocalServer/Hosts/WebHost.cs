using System.Net;
using Microsoft.AspNetCore.Connections;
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
    const int LongestBody = 8 << 20, LongestQuestion = 1 << 16;

    /// <summary>Bytes of a file that are sent at once.</summary>
    const int Piece = 1 << 16;

    /// <summary>In ms, how long the server may work on the questions of an address.</summary>
    static readonly Limit workTime = new(150, TimeSpan.FromSeconds(1));

    /// <summary>Of an address. A game that starts for the first time makes about a hundred.</summary>
    static readonly Limit requests = new(1000, TimeSpan.FromSeconds(20));

    /// <summary>
    /// In bytes, what an address may download: at once the whole art for two who play there for the first time, then 2 MB a second. More would take the line
    /// from the fights.
    /// </summary>
    static readonly Limit downloads = new(300 << 20, TimeSpan.FromSeconds(150));

    readonly KestrelServer kestrel;
    readonly Limits limits;
    readonly Visitors visitors = new();
    readonly (string Root, RequestDelegate Answer)[] services;

    /// <param name="services">The first whose root the request's path begins with answers. It sees the path without the root.</param>
    public WebHost(Limits limits, IPEndPoint endPoint, params (string Root, RequestDelegate Answer)[] services)
    {
        (this.limits, this.services) = (limits, services);
        var options = new KestrelServerOptions { AddServerHeader = false, Limits = { MaxRequestBodySize = LongestBody } };
        ListenOptions? bound = null;
        options.Listen(endPoint, listen =>
        {
            listen.Protocols = HttpProtocols.Http1;
            listen.Use(Admit);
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

    /// <summary>Sends as much of a file as the answer's length says, as fast as its address may download.</summary>
    public static async Task WriteFile(HttpContext context, Stream file)
    {
        var (limits, address) = (context.Features.GetRequiredFeature<Limits>(), context.Connection.RemoteIpAddress!);
        var piece = new byte[Piece];
        for (var left = context.Response.ContentLength!.Value; left > 0;)
        {
            var length = await file.ReadAsync(piece.AsMemory(0, (int)Math.Min(left, Piece)), context.RequestAborted);
            if (length == 0) return;
            left -= length;
            var pause = limits.Charge(downloads, address, length);
            if (pause > TimeSpan.Zero) await Task.Delay(pause, context.RequestAborted);
            await context.Response.Body.WriteAsync(piece.AsMemory(0, length), context.RequestAborted);
        }
    }

    /// <summary>Answers a question in JSON. Null stands for an unknown path, and a refusal becomes its "code" and "msg".</summary>
    public static async Task AnswerJson(HttpContext context, Func<Hashtable, object?> answer)
    {
        context.Features.GetRequiredFeature<IHttpMaxRequestBodySizeFeature>().MaxRequestBodySize = LongestQuestion;
        var limits = context.Features.GetRequiredFeature<Limits>();
        using var body = new StreamReader(context.Request.Body);
        var text = await body.ReadToEndAsync();
        var visitor = context.Features.GetRequiredFeature<Visitor>();
        await visitor.Line.WaitAsync(context.RequestAborted);
        var work = new WorkTime();
        object? value;
        try
        {
            value = answer(text.Length > 0 ? HashtableTool.ReadQuestion(text) ?? [] : []);
        }
        catch (RefusedException e)
        {
            value = new { code = e.Code, msg = e.Message };
        }
        finally
        {
            visitor.Line.Release();
            var pause = limits.Charge(workTime, visitor.Address, work.Milliseconds);
            if (pause > TimeSpan.Zero) await Task.Delay(pause, context.RequestAborted);
        }
        if (value is null) context.Response.StatusCode = StatusCodes.Status404NotFound;
        else await WriteJson(context.Response, Message.ValueOf(value)!);
    }

    public void Dispose() => kestrel.Dispose();

    public HttpContext CreateContext(IFeatureCollection contextFeatures) => new DefaultHttpContext(contextFeatures);

    public async Task ProcessRequestAsync(HttpContext context)
    {
        context.Features.Set(limits);
        var pause = limits.Charge(requests, context.Connection.RemoteIpAddress!);
        if (pause > TimeSpan.Zero) await Task.Delay(pause, context.RequestAborted);
        foreach (var (root, answer) in services)
        {
            if (!context.Request.Path.StartsWithSegments(root, out var rest)) continue;
            context.Request.Path = rest;
            await answer(context);
            return;
        }
        context.Response.StatusCode = StatusCodes.Status404NotFound;
    }

    /// <summary>Kestrel has answered an exception with an error status. A bad or broken request is the client's affair.</summary>
    public void DisposeContext(HttpContext context, Exception? exception)
    {
        if (exception is null or Microsoft.AspNetCore.Http.BadHttpRequestException or ConnectionResetException) return;
        if (exception is OperationCanceledException or ObjectDisposedException) return;
        if (limits.AllowsLine(exception)) Log.Error($"{context.Request.Method} {context.Request.Path}: {exception}");
    }

    ConnectionDelegate Admit(ConnectionDelegate serve) => async connection =>
    {
        if (visitors.Admit(((IPEndPoint)connection.RemoteEndPoint!).Address) is not { } visitor) return;
        connection.Features.Set(visitor);
        try
        {
            await serve(connection);
        }
        finally
        {
            visitors.Leave(visitor);
        }
    };
}
