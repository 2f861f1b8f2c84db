using System.Collections;
using System.Globalization;
using System.Net;
using System.Net.Http.Headers;

namespace Keepfall.Game;

/// <summary>
/// Downloads and uploads files over HTTP. A download is written to a partial file beside its target, so an interrupted one continues
/// where it stopped, even after a restart.
/// </summary>
public static partial class DownLoad
{
    const string Partial = ".download";

    /// <summary>In bytes. All bundles together have half of it.</summary>
    const long LargestFile = 256 << 20;

    /// <summary>Logs each step.</summary>
    public static bool DEBUG;

    static (FileStream Part, WaitWebRequest Request)? current;

    /// <summary>Starts or continues a download. In the end the load's msg is null, or the error.</summary>
    /// <param name="parent">Runs the download, which stops if this component is destroyed.</param>
    /// <param name="timeout">Seconds to wait for an answer; 0 waits forever.</param>
    /// <param name="isSound">Gets the path of the finished file, on another thread. If it returns false, the file doesn't replace the old one.</param>
    public static MyLoadAsync StartLoad(string url, string filePath, Component parent, int timeout, Func<string, bool>? isSound = null)
    {
        var load = new MyLoadAsync();
        parent.StartRoutine(LoadTask(url, filePath, timeout * 1000, load, isSound));
        return load;
    }

    /// <summary>Stops the download that was started last. The partial file stays.</summary>
    public static void Abort()
    {
        if (current is not var (part, request)) return;
        request.Dispose();
        lock (part) part.Dispose();
        current = null;
    }

    public static IEnumerator LoadTask(string url, string filePath, int timeout, MyLoadAsync load, Func<string, bool>? isSound = null)
    {
        Debug($"开始下载文件:{url}\n到{filePath}");
        if (Open(filePath + Partial, out var refused) is not { } part)
        {
            End(load, refused);
            yield break;
        }
        var (date, had) = (Settings.Text(filePath), part.Length);
        if (had > 0) Debug($"文件已存在 last_modified={date} downBytes={had}");

        // The rest is only requested if the file on the server is still the one that the partial file belongs to.
        var since = had > 0 ? ToDate(date) : null;
        var unchanged = false;
        WaitWebRequest? answer = null;
        while (true)
        {
            answer?.Dispose();
            answer = new WaitWebRequest(Ask(url, had, since), timeout / 1000f);
            current = (part, answer);
            yield return answer;
            var status = answer.response?.StatusCode;
            Debug($"访问完成 response.StatusCode={status}");
            if (status is HttpStatusCode.NotModified && since is not null)
            {
                (since, unchanged) = (null, true);
                continue;
            }
            var serves = status is HttpStatusCode.PartialContent && date.Length > 0 && Date(answer.response!) == date;
            if (had == 0 || serves || status is not (HttpStatusCode.OK or HttpStatusCode.PartialContent or HttpStatusCode.RequestedRangeNotSatisfiable)) break;
            part.SetLength(had = 0);
            since = null;
            if (status is HttpStatusCode.OK) break;
        }

        var (response, error) = (answer.response, answer.error);
        if (response is { IsSuccessStatusCode: true })
        {
            Settings.Set(filePath, Date(response));
            Settings.Save();
            var body = new WaitStreamRead(response.Content.ReadAsStream(), bytes => Append(part, bytes));
            var before = unchanged ? 0 : had;
            var total = before + (response.Content.Headers.ContentLength ?? 0);
            while (!body.isDone)
            {
                Show(load, before + body.totalRead, total);
                yield return null;
            }
            // The body of a request that was aborted ends like a whole one, and its file may be the next download's by now.
            error = body.error ?? (part.CanWrite ? null : "网络连接中断");
        }
        part.Dispose();
        if (error is null)
        {
            load.progress = 1;
            var finish = Background.Run(() => Finish(filePath, response!.Content.Headers.ContentMD5, isSound));
            yield return finish;
            error = finish.Result;
        }
        answer.Dispose();
        End(load, error);
    }

    static FileStream? Open(string path, out string? error)
    {
        try
        {
            Directory.CreateDirectory(Path.GetDirectoryName(path)!);
            // Without a buffer, so that a full disk fails the write at once and not the Dispose.
            var part = new FileStream(path, FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.Read, bufferSize: 0);
            part.Seek(0, SeekOrigin.End);
            error = null;
            return part;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            error = PlainWords.For(e);
            return null;
        }
    }

    static void Append(FileStream part, ReadOnlySpan<byte> bytes)
    {
        lock (part)
        {
            if (part.Length + bytes.Length > LargestFile) throw new InvalidDataException("文件过大");
            Files.Charge(bytes.Length);
            part.Write(bytes);
        }
    }

    static HttpRequestMessage Ask(string url, long from, DateTimeOffset? since)
    {
        var request = new HttpRequestMessage(HttpMethod.Get, url);
        request.Headers.ConnectionClose = true;
        request.Headers.Range = new RangeHeaderValue(from, null);
        request.Headers.IfModifiedSince = since;
        return request;
    }

    /// <summary>Checks the finished file and moves it to its target. Returns the error, or null.</summary>
    static string? Finish(string filePath, byte[]? hash, Func<string, bool>? isSound)
    {
        try
        {
            if (hash is not null && !hash.AsSpan().SequenceEqual(Hash(filePath + Partial)) || isSound?.Invoke(filePath + Partial) == false)
            {
                File.Delete(filePath + Partial);
                return "文件校验失败";
            }
            File.Move(filePath + Partial, filePath, overwrite: true);
            Debug("下载完成 " + filePath);
            return null;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            return PlainWords.For(e);
        }
    }

    static byte[] Hash(string path)
    {
        using var file = File.OpenRead(path);
        return StringTool.GetMD5(file);
    }

    static void Show(MyLoadAsync load, long done, long total)
    {
        load.progress = total > 0 ? (float)done / total : 0;
        load.msg = total > 0 ? $"{StringTool.FormatBytes(done)}/{StringTool.FormatBytes(total)}" : StringTool.FormatBytes(done);
    }

    static void End(MyLoadAsync load, string? error)
    {
        if (error is not null) Debug("下载中断 " + error);
        load.progress = 1;
        load.msg = error;
        load.isDone = true;
    }

    /// <summary>When the file on the server was last modified, in UTC ticks for the setting.</summary>
    static string Date(HttpResponseMessage response) => response.Content.Headers.LastModified?.UtcTicks.ToString(CultureInfo.InvariantCulture) ?? "";

    static DateTimeOffset? ToDate(string ticks) =>
        long.TryParse(ticks, CultureInfo.InvariantCulture, out var value) && value > 0 && value <= DateTime.MaxValue.Ticks ? new(value, TimeSpan.Zero) : null;

    static void Debug(string line)
    {
        if (DEBUG) Log.Info(line);
    }
}
