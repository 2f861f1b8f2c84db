using System.Text;

namespace Keepfall.Engine;

/// <summary>HTTP requests, with timeouts in seconds. They never throw: yield the <see cref="WebAnswer"/> and check its error.</summary>
public static class Web
{
    /// <summary>In bytes.</summary>
    const int LargestAnswer = 64 << 20;

    static Web() => World.OnReset(static () => Only = null);

    /// <summary>The server that the player has joined. Nothing is asked of any other then. Null in a game of his own.</summary>
    public static Uri? Only { get; set; }

    /// <summary>For requests that need more than the methods below. It follows no redirects.</summary>
    public static HttpClient Client { get; } = new(new JoinedServerHandler()) { Timeout = Timeout.InfiniteTimeSpan };

    /// <summary>Whether an address lies on the joined server; any does when there is none.</summary>
    public static bool IsAllowed(Uri address) =>
        Only is null || Uri.Compare(address, Only, UriComponents.SchemeAndServer, UriFormat.Unescaped, StringComparison.OrdinalIgnoreCase) == 0;

    /// <param name="most">In bytes; a longer answer is an error.</param>
    public static WebAnswer Get(string url, float timeout, IReadOnlyDictionary<string, string>? headers = null, int most = LargestAnswer) =>
        Send(HttpMethod.Get, url, null, headers, timeout, most);

    /// <summary>Asks for the headers alone.</summary>
    public static WebAnswer Head(string url, float timeout) => Send(HttpMethod.Head, url, null, null, timeout);

    public static WebAnswer PostJson(string url, string json, float timeout, IReadOnlyDictionary<string, string>? headers = null) =>
        Send(HttpMethod.Post, url, json, headers, timeout);

    static WebAnswer Send(HttpMethod method, string url, string? json, IReadOnlyDictionary<string, string>? headers, float timeout, int most = LargestAnswer)
    {
        var answer = new WebAnswer();
        _ = Run();
        return answer;

        async Task Run()
        {
            using var work = Background.Begin();
            try
            {
                using var limit = new CancellationTokenSource(TimeSpan.FromSeconds(timeout));
                using var request = new HttpRequestMessage(method, url);
                if (json is not null) request.Content = new StringContent(json, Encoding.UTF8, "application/json");
                foreach (var (name, value) in headers ?? new Dictionary<string, string>()) request.Headers.Add(name, value);
                using var response = await Client.SendAsync(request, HttpCompletionOption.ResponseHeadersRead, limit.Token).ConfigureAwait(false);
                var bytes = await Read(response.Content, answer, most, limit.Token).ConfigureAwait(false);
                answer.Complete(response, bytes);
            }
            catch (Exception e)
            {
                answer.Fail(e is OperationCanceledException ? "Request timeout" : e.Message);
            }
        }
    }

    static async Task<byte[]> Read(HttpContent content, WebAnswer answer, int most, CancellationToken stop)
    {
        var length = content.Headers.ContentLength ?? 0;
        if (length > most) throw new InvalidDataException($"the answer is too large: {length} bytes");
        using var body = new MemoryStream((int)length);
        var from = await content.ReadAsStreamAsync(stop).ConfigureAwait(false);
        var part = new byte[81920];
        int read;
        while ((read = await from.ReadAsync(part, stop).ConfigureAwait(false)) > 0)
        {
            if (body.Length + read > most) throw new InvalidDataException("the answer is too large");
            body.Write(part, 0, read);
            if (length > 0) answer.Progress = (float)body.Length / length;
        }
        return body.ToArray();
    }
}
