using System.Globalization;
using System.Net;
using System.Net.Http.Headers;

namespace Keepfall.LocalServer;

/// <summary>Answers with a file if there is one: whole, the rest of it from some byte on, only its head, or that it hasn't changed.</summary>
static class StaticFile
{
    public static async Task Answer(HttpListenerRequest request, HttpListenerResponse response, string path)
    {
        if (!File.Exists(path))
        {
            response.StatusCode = 404;
            return;
        }
        using var file = new FileStream(path, FileMode.Open, FileAccess.Read, FileShare.Read | FileShare.Delete);
        var changed = File.GetLastWriteTimeUtc(path);
        response.Headers["Last-Modified"] = changed.ToString("r", CultureInfo.InvariantCulture);
        if (DateTimeOffset.TryParse(request.Headers["If-Modified-Since"], CultureInfo.InvariantCulture, out var since) && changed < since.UtcDateTime.AddSeconds(1))
        {
            response.StatusCode = 304;
            return;
        }
        var from = RangeHeaderValue.TryParse(request.Headers["Range"], out var range) ? range.Ranges.First().From ?? 0 : 0;
        if (from > 0 && from >= file.Length)
        {
            response.StatusCode = 416;
            return;
        }
        response.Headers["Content-MD5"] = Convert.ToBase64String(StringTool.GetMD5(file));
        if (from > 0)
        {
            response.StatusCode = 206;
            response.Headers["Content-Range"] = $"bytes {from}-{file.Length - 1}/{file.Length}";
        }
        response.ContentLength64 = file.Length - from;
        if (request.HttpMethod == "HEAD") return;
        file.Position = from;
        await file.CopyToAsync(response.OutputStream).ConfigureAwait(false);
    }
}
