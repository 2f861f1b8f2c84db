using System.Globalization;
using System.Net;
using System.Security.Cryptography;
using System.Text;
using Microsoft.AspNetCore.Http;

namespace Keepfall.LocalServer;

/// <summary>
/// The object store. Anybody may read; players whose replays the host collects may add them to a folder of their own while they are online. A server that only
/// its own player can reach has a log service, too.
/// </summary>
sealed class StoreHost
{
    public const string Root = "/store";

    /// <summary>Part of what clients sign.</summary>
    public const string Bucket = "keepfall";

    const string LogPath = "logstores/", Replays = "UserReplay", OfficialPicture = "config/official";
    const int LongestName = 80;

    /// <summary>In bytes: what a player's replays may take, and the log before a new one is started.</summary>
    const long Quota = 64 << 20, LongestLog = 16 << 20;

    /// <summary>Bytes that even an empty file counts as.</summary>
    const int SmallestFile = 4096;

    /// <summary>An older signature is refused, so that an overheard request can't be replayed later.</summary>
    static readonly TimeSpan oldest = TimeSpan.FromMinutes(15);

    /// <summary>Of one address.</summary>
    static readonly Limit logLines = new(200, TimeSpan.FromMinutes(1));

    readonly Lock writing = new();
    readonly GameServer server;
    readonly string folder;

    public StoreHost(GameServer server)
    {
        this.server = server;
        folder = Path.GetFullPath(Path.Combine(server.Options.Folder, "store")) + Path.DirectorySeparatorChar;
        // Earlier versions kept the log where anybody could read it.
        foreach (var log in Directory.Exists(folder) ? Directory.GetFiles(folder, "log*.txt") : [])
            File.Move(log, Path.Combine(server.Options.Folder, Path.GetFileName(log)), overwrite: true);
    }

    public async Task Answer(HttpContext context)
    {
        var (request, response) = (context.Request, context.Response);
        var name = StaticFile.NameIn(request);
        var path = Path.GetFullPath(Path.Combine(folder, name));
        if (!path.StartsWith(folder, StringComparison.Ordinal)) response.StatusCode = StatusCodes.Status400BadRequest;
        else if (!server.Options.Shared && name.StartsWith(LogPath, StringComparison.Ordinal))
            response.StatusCode = Note(request.Query, context.Connection.RemoteIpAddress!);
        else if (name == OfficialPicture) await StaticFile.Answer(context, OfficialAccount.Picture(server.Options));
        else if (!HttpMethods.IsPut(request.Method)) await StaticFile.Answer(context, path);
        else if (Signer(request, name) is not { } player || !IsCollected(player)) response.StatusCode = StatusCodes.Status403Forbidden;
        else if (!IsReplayOf(player, name)) response.StatusCode = StatusCodes.Status400BadRequest;
        else response.StatusCode = await Keep(request, player, path);
    }

    /// <summary>Whether the host has asked for a player's replays. The game uploads nobody else's.</summary>
    bool IsCollected(int player) => server.Options.CollectReplays.Split(',').Contains($"{player}");

    /// <summary>The replays of each player lie in a folder whose name ends with his id.</summary>
    static bool IsReplayOf(int player, string name) =>
        name.Split('/') is [Replays, var owner, { Length: > 0 and <= LongestName } file] && owner.Length <= LongestName
        && owner.AsSpan(owner.AsSpan().TrimEnd("0123456789").Length).SequenceEqual(player.ToString(CultureInfo.InvariantCulture))
        && !name.Any(char.IsControl) && file.Trim('.').Length > 0;

    /// <summary>The player who signed the request, if he is online.</summary>
    int? Signer(HttpRequest request, string name)
    {
        // Clients sign with the server's time, which may just have been moved.
        DateTimeOffset[] clocks = [server.Clock.GetUtcNow(), server.Unmoved];
        if (request.GetTypedHeaders().Date is not { } time || clocks.Min(clock => (clock - time).Duration()) > oldest) return null;
        if (request.Headers.Authorization.ToString().Split(' ', ':') is not ["OSS", var signer, var shown]) return null;
        if (!int.TryParse(signer, out var player) || server.SessionOf(player) is null || server.Tickets.StoreSecret(player) is not { Length: > 0 } secret)
            return null;
        var signature = ObjectStore.Signature(secret, request.Method, request.ContentType ?? "", request.Headers.Date.ToString(), $"/{Bucket}/{name}");
        return CryptographicOperations.FixedTimeEquals(Encoding.UTF8.GetBytes(signature), Encoding.UTF8.GetBytes(shown)) ? player : null;
    }

    async Task<int> Keep(HttpRequest request, int player, string path)
    {
        using var body = new MemoryStream();
        await request.Body.CopyToAsync(body);
        lock (writing)
        {
            var kept = new DirectoryInfo(Path.Combine(folder, Replays));
            var used = kept.Exists
                ? kept.EnumerateDirectories("*" + player).SelectMany(each => each.EnumerateFiles()).Sum(file => file.Length + SmallestFile)
                : 0;
            if (used + body.Length > Quota) return StatusCodes.Status507InsufficientStorage;
            Files.WriteWhole(path, body.WriteTo);
        }
        return StatusCodes.Status200OK;
    }

    int Note(IQueryCollection query, IPAddress from)
    {
        if (!server.Limits.Allows(logLines, from)) return StatusCodes.Status429TooManyRequests;
        var log = Path.Combine(server.Options.Folder, "log.txt");
        lock (writing)
        {
            if (File.Exists(log) && new FileInfo(log).Length > LongestLog) File.Move(log, Path.ChangeExtension(log, ".previous.txt"), overwrite: true);
            File.AppendAllText(log, $"{query["LogType"]} {query["userId"]} {query["Message"]}\n");
        }
        return StatusCodes.Status200OK;
    }
}
