using System.Collections.Concurrent;
using Microsoft.AspNetCore.Http;

namespace Keepfall.LocalServer;

/// <summary>Serves files over HTTP. Understands HEAD, If-Modified-Since, and the first Range if it begins at an offset.</summary>
static class StaticFile
{
    /// <summary>By path, with the time of the file's last change. A question about a bundle doesn't read it whole each time.</summary>
    static readonly ConcurrentDictionary<string, (DateTimeOffset Changed, string Hash)> hashes = [];

    /// <summary>The path of a request without its leading slash.</summary>
    public static string NameIn(HttpRequest request) =>
        request.Path.Value is ['/', .. var name] ? name.Replace("%2f", "/", StringComparison.OrdinalIgnoreCase) : "";

    /// <param name="path">Null when the request names no file.</param>
    public static async Task Answer(HttpContext context, string? path)
    {
        var response = context.Response;
        if (!File.Exists(path))
        {
            response.StatusCode = StatusCodes.Status404NotFound;
            return;
        }
        using var file = new FileStream(path, FileMode.Open, FileAccess.Read, FileShare.Read | FileShare.Delete);
        var asked = context.Request.GetTypedHeaders();
        var changed = new DateTimeOffset(File.GetLastWriteTimeUtc(path));
        response.GetTypedHeaders().LastModified = changed;
        if (changed.AddSeconds(-1) < asked.IfModifiedSince)
        {
            response.StatusCode = StatusCodes.Status304NotModified;
            return;
        }
        var range = asked.Range?.Ranges.FirstOrDefault(static range => range.From is not null);
        var from = range?.From ?? 0;
        if (from > 0 && from >= file.Length)
        {
            response.StatusCode = StatusCodes.Status416RangeNotSatisfiable;
            return;
        }
        response.Headers.ContentMD5 = HashOf(file, changed);
        var last = Math.Min(range?.To ?? long.MaxValue, file.Length - 1);
        response.ContentLength = last + 1 - from;
        if (response.ContentLength < file.Length)
        {
            response.StatusCode = StatusCodes.Status206PartialContent;
            response.Headers.ContentRange = $"bytes {from}-{last}/{file.Length}";
        }
        if (HttpMethods.IsHead(context.Request.Method)) return;
        file.Position = from;
        await WebHost.WriteFile(context, file);
    }

    static string HashOf(FileStream file, DateTimeOffset changed)
    {
        if (hashes.TryGetValue(file.Name, out var known) && known.Changed == changed) return known.Hash;
        var hash = Convert.ToBase64String(StringTool.GetMD5(file));
        hashes[file.Name] = (changed, hash);
        return hash;
    }
}
