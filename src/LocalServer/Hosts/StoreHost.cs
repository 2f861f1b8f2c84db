using System.Security.Cryptography;
using System.Text;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Http.Features;

namespace Keepfall.LocalServer;

/// <summary>The object store and the log service. Anybody may read; requests that write must be signed.</summary>
sealed class StoreHost(LocalPeersOptions options)
{
    public const string Root = "/store";

    /// <summary>Parts of what clients sign.</summary>
    public const string Bucket = "keepfall", KeyId = "local";

    const string LogPath = "logstores/";

    /// <summary>An older signature is refused, so that an overheard request can't be replayed later.</summary>
    static readonly TimeSpan oldest = TimeSpan.FromMinutes(15);

    readonly Lock logging = new();
    readonly string folder = Path.GetFullPath(Path.Combine(options.Folder, "store")) + Path.DirectorySeparatorChar;

    public async Task Answer(HttpContext context)
    {
        var request = context.Request;
        var name = StaticFile.NameIn(request);
        var isLog = name.StartsWith(LogPath, StringComparison.Ordinal);
        var path = Path.GetFullPath(Path.Combine(folder, name));
        if (!path.StartsWith(folder, StringComparison.Ordinal)) context.Response.StatusCode = StatusCodes.Status400BadRequest;
        else if (!isLog && !HttpMethods.IsPut(request.Method)) await StaticFile.Answer(context, path);
        else if (!IsSigned(request, isLog ? RawName(context) : name)) context.Response.StatusCode = StatusCodes.Status403Forbidden;
        else if (isLog) Note(request.Query);
        else await Keep(request, path);
    }

    /// <summary>Path and query below the root, still escaped.</summary>
    static string RawName(HttpContext context) => context.Features.GetRequiredFeature<IHttpRequestFeature>().RawTarget[(Root.Length + 1)..];

    /// <summary>Clients sign with their real time, so this check doesn't follow the server's movable clock.</summary>
    bool IsSigned(HttpRequest request, string resource)
    {
        if (request.GetTypedHeaders().Date is not { } time || (DateTimeOffset.UtcNow - time).Duration() > oldest) return false;
        var signature = ObjectStore.Signature(options.Key, request.Method, request.ContentType ?? "", request.Headers.Date.ToString(), $"/{Bucket}/{resource}");
        return CryptographicOperations.FixedTimeEquals(
            Encoding.UTF8.GetBytes($"OSS {KeyId}:{signature}"), Encoding.UTF8.GetBytes(request.Headers.Authorization.ToString()));
    }

    static async Task Keep(HttpRequest request, string path)
    {
        using var body = new MemoryStream();
        await request.Body.CopyToAsync(body);
        Files.WriteWhole(path, body.WriteTo);
    }

    void Note(IQueryCollection query)
    {
        lock (logging)
        {
            Directory.CreateDirectory(folder);
            File.AppendAllText(folder + "log.txt", $"{query["LogType"]} {query["userId"]} {query["Message"]}\n");
        }
    }
}
