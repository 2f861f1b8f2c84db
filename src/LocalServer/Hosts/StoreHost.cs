using System.Globalization;
using System.Net;
using System.Security.Cryptography;
using System.Text;

namespace Keepfall.LocalServer;

/// <summary>The object store, and beside it the log service. Everybody may read what lies there; whoever writes signs the request.</summary>
sealed class StoreHost : WebHost
{
    /// <summary>What clients sign with, beside the secret.</summary>
    public const string Bucket = "keepfall", KeyId = "local";

    const string LogPath = "logstores/";

    /// <summary>A signature older than this is refused, so that nobody repeats what he overheard.</summary>
    static readonly TimeSpan oldest = TimeSpan.FromMinutes(15);

    readonly Lock logging = new();
    readonly string folder;
    readonly string secret;

    public StoreHost(LocalPeersOptions options) : base(options.StorePort)
    {
        folder = Path.GetFullPath(Path.Combine(options.Folder, "store")) + Path.DirectorySeparatorChar;
        secret = options.Key;
        Start();
    }

    protected override async Task Answer(HttpListenerRequest request, HttpListenerResponse response)
    {
        var name = Uri.UnescapeDataString(request.Url!.AbsolutePath)[1..];
        var isLog = name.StartsWith(LogPath, StringComparison.Ordinal);
        var path = Path.GetFullPath(Path.Combine(folder, name));
        if (!path.StartsWith(folder, StringComparison.Ordinal)) response.StatusCode = 400;
        else if (isLog || request.HttpMethod == "PUT")
        {
            if (!IsSigned(request, isLog ? request.RawUrl![1..] : name)) response.StatusCode = 403;
            else if (isLog) Note(request);
            else await Keep(request, path).ConfigureAwait(false);
        }
        else await StaticFile.Answer(request, response, path).ConfigureAwait(false);
    }

    bool IsSigned(HttpListenerRequest request, string resource)
    {
        var date = request.Headers["Date"] ?? "";
        if (!DateTime.TryParseExact(date, "r", CultureInfo.InvariantCulture, DateTimeStyles.None, out var time) || (DateTime.UtcNow - time).Duration() > oldest) return false;
        var wanted = $"OSS {KeyId}:{ObjectStore.Signature(secret, request.HttpMethod, request.ContentType ?? "", date, $"/{Bucket}/{resource}")}";
        return CryptographicOperations.FixedTimeEquals(Encoding.UTF8.GetBytes(wanted), Encoding.UTF8.GetBytes(request.Headers["Authorization"] ?? ""));
    }

    static async Task Keep(HttpListenerRequest request, string path)
    {
        using var body = new MemoryStream();
        await request.InputStream.CopyToAsync(body).ConfigureAwait(false);
        Files.WriteWhole(path, file => body.WriteTo(file));
    }

    void Note(HttpListenerRequest request)
    {
        lock (logging)
        {
            Directory.CreateDirectory(folder);
            File.AppendAllText(folder + "log.txt", $"{request.QueryString["LogType"]} {request.QueryString["userId"]} {request.QueryString["Message"]}\n");
        }
    }
}
